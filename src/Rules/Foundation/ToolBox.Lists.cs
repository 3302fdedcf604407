namespace Zelva.Rules;

/// <summary>
/// Random choices and shuffles. Characters are rebuilt from a seed on every machine: the number and order of random calls must
/// never change.
/// </summary>
public static partial class ToolBox
{
    static GameRandom Dice => GameContext.Current.Random;

    public static bool RandomBool() => Dice.Value > 0.5f;

    /// <summary>True with the chance of <paramref name="number"/> in <paramref name="total"/>.</summary>
    public static bool ProbabilityCheck(int number, int total) => Dice.Range(0, total) < number;

    public static void Shuffle<T>(BetterList<T> list) => Shuffle(list.buffer.AsSpan(0, list.size));

    public static void Shuffle<T>(T[] array) => Shuffle(array.AsSpan());

    // Not a Fisher-Yates shuffle: each item may swap with any other.
    static void Shuffle<T>(Span<T> items)
    {
        for (int p = items.Length - 1; p >= 1; p--)
        {
            int k = Dice.Range(0, items.Length);
            (items[k], items[p]) = (items[p], items[k]);
        }
    }

    sealed class ShuffleInfo<T>
    {
        public required T item;
        public int count;
    }

    /// <summary>Spreads equal elements apart, in a new list. Returns the same list if all elements are equal.</summary>
    public static BetterList<T> ShuffleWithoutClumping<T>(BetterList<T> list)
    {
        var infos = new BetterList<ShuffleInfo<T>>();
        foreach (var item in list)
        {
            var info = Find(infos, known => Equals(known.item, item));
            if (info is null) infos.Add(info = new() { item = item });
            info.count++;
        }
        if (infos.Count < 2) return list;

        infos.Sort((left, right) => right.count - left.count);
        int most = infos[0].count, others = list.Count - most, pos = 0;
        var result = new BetterList<T>();
        foreach (var info in infos)
        {
            int before = result.Count;
            int gap = most / others;
            if (gap == 0) gap = before / info.count;
            if (pos > list.Count) pos -= list.Count;
            for (int i = 0; i < info.count; i++)
            {
                if (before == 0)
                {
                    result.Add(info.item);
                    continue;
                }
                result.Insert(pos, info.item);
                pos += gap + 1;
            }
        }
        MoveListElementsUp(result, Dice.Range(0, result.Count));
        return result;
    }

    /// <summary>Rotates the list: every element moves up by <paramref name="amount"/>, the last ones come first.</summary>
    public static void MoveListElementsUp<T>(BetterList<T> list, int amount)
    {
        if (list.Count < 2 || amount < 1) return;
        var before = list.ToArray();
        for (int i = 0; i < before.Length; i++) list[(int)((i + (long)amount) % before.Length)] = before[i];
    }

    public static T? Find<T>(BetterList<T> list, Predicate<T> predicate)
    {
        for (int i = 0; i < list.Count; i++)
            if (predicate(list[i])) return list[i];
        return default;
    }

    /// <summary>Never finds null.</summary>
    public static bool ArrayContains<T>(T[] array, T element) => element is not null && Array.IndexOf(array, element) >= 0;

    public static bool ByteArraysEqual(byte[] a, byte[] b) => a.AsSpan().SequenceEqual(b);
    public static bool FileEquals(string pathA, string pathB) => ByteArraysEqual(File.ReadAllBytes(pathA), File.ReadAllBytes(pathB));
}
