// Makes the pictures ready for a game that is given to players: ArtBook CONTENT/Art FILE. Publishing calls it.
Zelva.Engine.ArtPack.Write(args[0], args[1]);
