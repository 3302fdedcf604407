using System.Text.Json;
using Bundle = (string Name, System.Collections.Generic.List<Zelva.Staff.AppearanceBundlesItemData> Items);

namespace Zelva.Staff;

/// <summary>Item of clothing or appearance in a bundle.</summary>
/// <param name="Number">Row in the table of its category.</param>
/// <param name="Accessory">Accessory on inner clothes; else empty.</param>
public sealed record AppearanceBundlesItemData(AppearanceCategory Category, int Number, int Gender, string Accessory = "")
{
    public static AppearanceBundlesItemData Read(DataTree? item) => new(
        (AppearanceCategory)(item?["category"]?.AsInt ?? 0),
        item?["number"]?.AsInt ?? 0,
        item?["gender"]?.AsInt ?? 0,
        item?["accessory"]?.AsString ?? "");

    static SpreadsheetTable Accessories => SpreadsheetDatabase.Instance.GetTable("accessories_clothing");

    public SpreadsheetTable Table => CharacterAppearance.GetSpreadsheetTableForCharacterAssets(Category, Gender);
    bool IsByGender => AppearanceBundleHelper.IsCategoryWithUniqueItemsPerGender(Category);

    /// <summary>Gender and name.</summary>
    public string Label
    {
        get
        {
            string gender = !IsByGender ? "(u)" : Gender == 0 ? "(m)" : "(f)";
            string name = Table.GetCell(Number, Math.Max(0, Table.GetColumnIndexByName("name")));
            string accessory = Accessory == "" ? "" : " + " + Accessories.GetValue(Accessory, "name");
            return $"{gender} {name}{accessory}";
        }
    }

    /// <summary>Shows it on a character, or a new one if the gender differs.</summary>
    public void PutOn(ref Character? model, UICharacterVisuals visuals)
    {
        if (model is null || model.genderNumber != Gender) model = CreateCharacters.CreateDefaultCharacter(Gender, (int)Sexuality.Straight);
        var look = model.Appearance;
        look.SetAssetNumberForCategory(Category, Number);
        if (Category == AppearanceCategory.InnerClothes) look.accessories_clothing = Accessory == "" ? 1 : Accessories.GetRowIndexByKey(Accessory);
        visuals.GenerateCharacter(model);
    }

    /// <summary>Weight for an outer type, from 0. With an accessory, it is the mean of both.</summary>
    public int GetWeight(int type)
    {
        var reader = new CharacterAssetProbabilityReader(Table);
        int weight = IsByGender
            ? reader.GetProbability(Number, type)
            : reader.GetMaleOrFemaleProbability(Number, type, Gender == 0, true);
        return Accessory == "" ? weight : (weight + GetAccessoryWeight(type)) / 2;
    }

    int GetAccessoryWeight(int type)
    {
        int row = Accessories.GetRowIndexByKey(Accessory);
        return new CharacterAssetProbabilityReader(Accessories).GetMaleOrFemaleProbability(row, type, Gender == 0, false);
    }

    public override string ToString()
    {
        string accessory = Accessory == "" ? "" : $", \"accessory\": {JsonSerializer.Serialize(Accessory)}";
        return $$"""{ "category": {{(int)Category}}, "number": {{Number}}, "gender": {{Gender}}{{accessory}} }""";
    }
}

/// <summary>Bundles by name, as in their file, with one line per item.</summary>
public sealed class AppearanceBundlesData
{
    const string file = "Data/appearanceBundles.json";

    /// <summary>Content of the file when last read or written.</summary>
    List<Bundle> known = Read();

    public List<Bundle> All { get; private set; } = Read();

    static List<Bundle> Read() =>
    [
        .. from bundle in DataTree.ParseJson(GameContext.Current.Content.ReadText(file))?.AsObject ?? []
           select (bundle.Key, (bundle.Value?.AsArray ?? []).Select(AppearanceBundlesItemData.Read).ToList()),
    ];

    /// <summary>Merges the changes that others made to the file meanwhile, after ours.</summary>
    public void Save()
    {
        var now = Read();
        All = [.. All.Concat(now).DistinctBy(bundle => bundle.Name).Select(bundle => (bundle.Name, Merge(bundle.Name, now)))];
        known = [.. All.Select(bundle => (bundle.Name, bundle.Items.ToList()))];
        var bundles = All.Select(bundle => $"  {JsonSerializer.Serialize(bundle.Name)}: {ToJson(bundle.Items)}");
        ContentWriter.WriteFile(file, $"{{\n{string.Join(",\n", bundles)}\n}}\n");
        AppearanceBundleHelper.Init();
    }

    static string ToJson(List<AppearanceBundlesItemData> items) =>
        items.Count == 0 ? "[]" : $"[\n    {string.Join(",\n    ", items)}\n  ]";

    List<AppearanceBundlesItemData> Merge(string name, List<Bundle> now)
    {
        var ours = In(All);
        var merged = ContentWriter.Merge(In(known), ours, In(now), item => item.ToString());
        return [.. merged.OrderBy(item => ours.IndexOf(item) is >= 0 and var place ? place : int.MaxValue)];

        List<AppearanceBundlesItemData> In(List<Bundle> all) => all.Find(bundle => bundle.Name == name).Items ?? [];
    }

    /// <summary>A garment without an accessory also counts as assigned if a variant is.</summary>
    public bool Has(AppearanceBundlesItemData item)
    {
        return All.Any(bundle => bundle.Items.Any(IsAssigned));

        bool IsAssigned(AppearanceBundlesItemData known) =>
            (known.Category, known.Number, known.Gender) == (item.Category, item.Number, item.Gender)
            && (item.Accessory == "" || item.Accessory == known.Accessory);
    }
}
