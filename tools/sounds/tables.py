"""Lets recipes read what the configuration tables are made of: import this before anything of sources."""

import pathlib
import sys

sys.path.append(str(pathlib.Path(__file__).resolve().parents[1] / "tables"))
sys.dont_write_bytecode = True
