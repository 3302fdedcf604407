namespace Zelva.Rules;

/// <summary>
/// Compresses saves, which repeat the same strings thousands of times: each string and member name becomes a short code of the
/// letters A to J, with one table of strings at the front: { "strings": { "A": text, ... }, "object": tree }.
/// </summary>
public static class DataTreeStringStore
{
    /// <summary>Changes the tree in place.</summary>
    public static DataTree ConvertToStringStore(DataTree tree)
    {
        var store = new OrderedDictionary<string, string>();
        BuildStringStore(tree, store);

        var strings = new DataTree();
        foreach (var (text, code) in store) strings[code] = text;
        return new() { ["strings"] = strings, ["object"] = tree };
    }

    public static void BuildStringStore(DataTree? node, OrderedDictionary<string, string> store) => Replace(node, text => CodeOf(text, store));

    /// <summary>Replaces every string and member name, in document order.</summary>
    static void Replace(DataTree? node, Func<string, string> other)
    {
        switch (node?.Kind)
        {
            case DataKind.String:
                node.Text = other(node.Text);
                break;
            case DataKind.Array:
                foreach (var item in node.Items) Replace(item, other);
                break;
            case DataKind.Object:
                var members = new OrderedDictionary<string, DataTree?>(node.Members.Count);
                foreach (var (name, value) in node.Members)
                {
                    members.Add(other(name), value);
                    Replace(value, other);
                }
                node.Members = members;
                break;
        }
    }

    static string CodeOf(string text, OrderedDictionary<string, string> store)
    {
        if (!store.TryGetValue(text, out string? code)) store[text] = code = GetStringStoreKeyFromNumber(store.Count);
        return code;
    }

    /// <summary>The number's digits as letters: 0 is A, 10 is BA.</summary>
    public static string GetStringStoreKeyFromNumber(int number)
    {
        Span<char> code = stackalloc char[11];
        number.TryFormat(code, out int length);
        for (int i = 0; i < length; i++) code[i] += (char)('A' - '0');
        return new(code[..length]);
    }

    /// <summary>Restores the tree in place; a null node if there is no store.</summary>
    public static DataTree ConvertFromStringStore(DataTree root)
    {
        if (root.AsObject is null) throw new InvalidDataException("A string store is an object.");
        if (root["strings"]?.AsObject is not { } strings || root["object"] is not { } tree)
        {
            Log.Info("Trying to convert from string store data but no string store is found.");
            return DataTree.Null;
        }
        UpdateObjectFromStringStore(tree, strings);
        return tree;
    }

    public static void UpdateObjectFromStringStore(DataTree? node, OrderedDictionary<string, DataTree?> strings) =>
        Replace(node, code => TextOf(code, strings));

    static string TextOf(string code, OrderedDictionary<string, DataTree?> strings) =>
        strings.GetValueOrDefault(code)?.AsString ?? code;
}
