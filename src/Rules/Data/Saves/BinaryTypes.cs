namespace Zelva.Rules;

/// <summary>Type byte of each node in a save file.</summary>
public enum BinaryTypes : byte { Array, Object, Double, Int64, Boolean, String, Null }
