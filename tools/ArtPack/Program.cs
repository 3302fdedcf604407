// Packs all pictures into one file for release builds: ArtPack CONTENT/Art FILE. Publishing runs it.
Zelva.Engine.ArtPack.Write(args[0], args[1]);
