#pragma once

class ViewBase;
struct ShopItemRecord;

// Lets the player choose what he pays for these goods with: what the server keeps for him, if that is enough, or one of
// the payment services. The payment begins with his choice.
void AskHowToPay(ViewBase& screen, const ShopItemRecord& goods);
