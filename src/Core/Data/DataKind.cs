namespace Zelva.Core;

public enum DataKind : byte { Array, Object, Double, Int64, Boolean, String, Null }
