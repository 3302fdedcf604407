namespace Zelva.Game;

/// <summary>The byte before every node in a save file.</summary>
public enum BinaryTypes : byte { Array, Object, Double, Int64, Boolean, String, Null }
