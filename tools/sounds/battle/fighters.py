"""All sounds of all fighters. A blow is one gesture; a skill is announced by the fighter's seal and does what its rules
say; a magic weapon is let loose, and is an event."""

import zlib

import numpy as np

from battle import acts
from battle.blows import blow
from battle.elements import element
from battle.scene import OWN, Finished, Scene
from battle.seals import seal, struck
from battle.treasures import treasure
from battle.voices import VOICES, cry
from loudness import evened, together
from matter import RATE, grains, ring, soft, thump, whoosh


# How loud the parts of a sound are beside each other.
VOICE, SEAL, BLOW, ELEMENT, MARKER, FALL, TREASURE = -20, -20, -18, -25, -29, -22, -15


class Fighter:
    def __init__(self, hero_id, character):
        self.hero_id = hero_id
        self.character = character
        voice = VOICES[character.voice]
        self.voice = voice._replace(pitch=voice.pitch * (0.84, 1.0, 1.2)[hero_id % 3])
        self.blow = together(blow(self.chance("weapon"), character.weapon, (0.84, 1.0, 1.2)[hero_id // 3 % 3]), BLOW)

    def chance(self, kind):
        """The same sound is made the same each time; a fighter's blade always rings alike."""
        return np.random.default_rng(zlib.crc32(f"{self.hero_id}{kind}".encode()))

    def seal(self, beats=None):
        tune = self.character.tune.split()
        return evened(seal(self.chance("seal"), self.character.instrument, " ".join(tune[:beats])), SEAL)

    def shout(self, tune=(0.92, 1.14, 0.9), seconds=0.26):
        return evened(cry(self.chance("voice"), self.voice, self.character.shout, seconds, tune), VOICE)

    def element(self, random, seconds):
        return evened(element(random, self.character.element, seconds), ELEMENT)

    def hit(self, scene, at, random, power=1.0, place=0.3, magic=0, last=True):
        """A blow of the weapon, or of the element where it is magic."""
        for moment, sound in self.blow:
            scene.add(at + moment, sound, power * (0.5 if magic else 1), place if moment >= 0 else place / 2)
        if magic or last:
            scene.add(at, self.element(random, 0.42 if magic else 0.26), power * (2 if magic else 1), place)


def marker(scene, at):
    """Under each blow: one's own small gong rises, the enemy's great one falls."""
    gong, pitch = ("小锣", 1480) if scene.side == OWN else ("大锣", 300)
    scene.add(
        at, evened(soft(struck(np.random.default_rng(1), gong, pitch)[: int(0.3 * RATE)], release=0.2), MARKER), 1, 0.1
    )


def fall(pitch, seconds):
    return evened(thump(pitch, seconds, 3), FALL)


def attack(fighter, side, exact=None):
    scene = Scene(side)
    scene.add(-0.28, fighter.shout())
    fighter.hit(scene, 0, fighter.chance("attack"))
    scene.add(0.12, fighter.seal(3))
    marker(scene, 0)
    return Finished(scene, 1.0, exact)


def skill(fighter, side, rules, second, exact=None):
    scene, random = Scene(side), fighter.chance(f"skill{second}")
    scene.add(0, fighter.seal())
    scene.add(0, fighter.element(random, 0.5))
    scene.add(0.32, fighter.shout((0.92, 1.2, 1.1) if second else (0.92, 1.14, 0.9), 0.36))
    end = acts.play(scene, 0.7, fighter, random, rules, max(1.0, (exact or 0) / 2.2))
    marker(scene, 0.7)
    if exact:  # the mountain comes down after him
        scene.add(end, fall(55, 0.8), 1.5, 0.7)
        scene.add(end, evened(element(random, "山", exact - end - 0.2), FALL), 1, 0.6)
    return Finished(scene, 2.6, exact)


def weapon(fighter, side, name, rules, exact=None):
    scene, random = Scene(side), fighter.chance(name)
    scene.add(0, fighter.seal())
    scene.add(0.15, evened(whoosh(random, 0.6, (200, 3000), 0.4, 0.97), ELEMENT))
    scene.add(0.36, fighter.shout((0.92, 1.2, 1.1), 0.4))
    events, strike = treasure(random, name)
    for at, sound, place in together(events, TREASURE):
        scene.add(0.8 + at, sound, 1, place)
    marker(scene, 0.8)
    acts.play(scene, 0.8 + strike + 0.12, fighter, random, rules)
    scene.add(0.8 + strike + 0.1, fall(48, 0.7), 1, 0.6)
    return Finished(scene, 4.8, exact, wide=True)


def death(fighter, side, exact=None):
    scene = Scene(side)
    scene.add(0, fighter.shout((0.92, 1.14, 0.95, 0.6), 0.4))
    scene.add(0.24, fighter.seal(3))
    scene.add(0.46, fall(85, 0.25))
    scene.add(
        0.46,
        evened(
            grains(fighter.chance("fall"), 0.16, lambda each: ring(each.uniform(200, 600), [(1, 1, 0.05)]), 60, 1),
            ELEMENT,
        ),
    )
    return Finished(scene, 0.78, exact)


def rage(fighter):
    """His weapon can be released: the voice climbs, and a bowl answers."""
    scene = Scene(OWN)
    scene.add(0, fighter.seal())
    scene.add(0.1, fighter.shout((0.92, 1.14, 1.4), 0.36))
    scene.add(0.25, evened(struck(fighter.chance("rage"), "钵", 1175)[: RATE // 2], ELEMENT))
    scene.add(0.25, evened(element(fighter.chance("rage"), "光", 0.35), ELEMENT))
    return Finished(scene, 1.2)


# How mounts come along: (words in their names, what is heard at each step, seconds between steps)
HOOF = [(1, 1, 0.045), (2.4, 0.6, 0.025)]
MOUNTS = [
    ("车 辇 舟", lambda random, step: ring((520, 470)[step % 2], HOOF) + 0, 0.16, "铃"),
    ("轮", lambda random, step: whoosh(random, 0.12, (600, 2600, 600), 0.3), 0.08, None),
    ("鹰 鹤 鸾 鹄 鸟 雉 云", lambda random, step: whoosh(random, 0.2, (350, 1300, 300), 0.5, 0.4), 0.2, None),
    ("虎 狮 犼 兽 麒麟 甲", lambda random, step: thump(95, 0.12) * 0.9, 0.17, None),
    ("牛 鹿 驼 相 龟 鳌", lambda random, step: thump((80, 70)[step % 2], 0.2), 0.26, None),
    ("马 骡 驹 骓 骢", lambda random, step: ring((360, 300, 330)[step % 3], HOOF), (0.08, 0.08, 0.17), None),
]


def arrival(fighter, mount):
    """He rides in, takes his stand, and is greeted by the gong."""
    scene, random = Scene(OWN, stand=0), fighter.chance("stage")
    _, step, gaps, extra = next(row for row in MOUNTS if any(word in mount for word in row[0].split()))
    at, ride = 0.0, []
    for number in range(9):
        if at < 1.0:
            ride.append((at, (0.4 + 0.07 * number) * step(random, number)))
            if extra:
                ride.append((at, 0.3 * struck(random, extra, 2000 + 180 * (number % 3))))
        at += gaps[number % 3] if isinstance(gaps, tuple) else gaps
    for at, sound in together(ride, BLOW):
        scene.add(at, sound)
    scene.add(0.95, fighter.seal())
    scene.add(1.0, fighter.element(random, 0.9))
    scene.add(1.35, fighter.shout(seconds=0.45))
    scene.add(1.9, evened(struck(random, "小锣", 1180), ELEMENT))
    return Finished(scene, 3.0, wide=True)
