namespace Zelva.Rules;

public static class DataTreeComparer
{
    /// <summary>Compares by value, with members in any order. An integer never equals a float.</summary>
    public static bool Equal(DataTree? dataA, DataTree? dataB)
    {
        if (dataA is null || dataB is null || dataA.Kind != dataB.Kind) return ReferenceEquals(dataA, dataB);
        return dataA.Kind switch
        {
            DataKind.Array => dataA.Items.Count == dataB.Items.Count && dataA.Items.Zip(dataB.Items, Equal).All(equal => equal),
            DataKind.Object => dataA.Members.Count == dataB.Members.Count &&
                dataA.Members.All(member => dataB.Members.TryGetValue(member.Key, out var other) && Equal(member.Value, other)),
            DataKind.Double => dataA.AsDouble!.Value.CompareTo(dataB.AsDouble!.Value) == 0,
            DataKind.Int64 => dataA.AsInt64 == dataB.AsInt64,
            DataKind.Boolean => dataA.AsBoolean == dataB.AsBoolean,
            DataKind.String => dataA.Text == dataB.Text,
            _ => true,
        };
    }
}
