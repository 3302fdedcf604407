using System.Text.Json;

namespace Zelva.Staff;

/// <summary>Item of clothing or appearance in a bundle.</summary>
/// <param name="Number">Row in the table of its category.</param>
/// <param name="Accessory">Accessory on inner clothes; else empty.</param>
public sealed record AppearanceBundlesItemData(AppearanceCategory Category, int Number, int Gender, string Accessory = "")
{
    static SpreadsheetTable Accessories => SpreadsheetDatabase.Instance.GetTable("accessories_clothing");

    public SpreadsheetTable Table => CharacterAppearance.GetSpreadsheetTableForCharacterAssets(Category, Gender);
    bool IsByGender => AppearanceBundleHelper.IsCategoryWithUniqueItemsPerGender(Category);

    /// <summary>Gender and name.</summary>
    public string Label => (!IsByGender ? "(u) " : Gender == 0 ? "(m) " : "(f) ") + Table.GetCell(Number, Math.Max(0, Table.GetColumnIndexByName("name"))) + (Accessory == "" ? "" : " + " + Accessories.GetValue(Accessory, "name"));

    /// <summary>Shows it on a character, or a new one if the gender differs.</summary>
    public void PutOn(ref Character? model, UICharacterVisuals visuals)
    {
        if (model is null || model.genderNumber != Gender) model = CreateCharacters.CreateDefaultCharacter(Gender, (int)Sexuality.Straight);
        var look = model.Appearance;
        look.SetAssetNumberForCategory(Category, Number);
        if (Category == AppearanceCategory.InnerClothes) look.accessories_clothing = Accessory == "" ? 1 : Accessories.GetRowIndexByKey(Accessory);
        visuals.GenerateCharacter(model);
    }

    /// <summary>Weight for an outer type, from 0.</summary>
    public int GetWeight(int type)
    {
        var reader = new CharacterAssetProbabilityReader(Table);
        return IsByGender ? reader.GetProbability(Number, type) : reader.GetMaleOrFemaleProbability(Number, type, Gender == 0, true);
    }

    public int GetAccessoryWeight(int type) => Accessory == "" ? 0
        : new CharacterAssetProbabilityReader(Accessories).GetMaleOrFemaleProbability(Accessories.GetRowIndexByKey(Accessory), type, Gender == 0, false);

    public override string ToString() =>
        $$"""{ "category": {{(int)Category}}, "number": {{Number}}, "gender": {{Gender}}{{(Accessory == "" ? "" : $", \"accessory\": {JsonSerializer.Serialize(Accessory)}")}} }""";
}

/// <summary>Bundles by name, as in their file, with one line per item.</summary>
public sealed class AppearanceBundlesData
{
    const string file = "Data/appearanceBundles.json";

    /// <summary>Content of the file when last read or written.</summary>
    List<(string Name, List<AppearanceBundlesItemData> Items)> known = Read();

    public List<(string Name, List<AppearanceBundlesItemData> Items)> All { get; private set; } = Read();

    static List<(string Name, List<AppearanceBundlesItemData> Items)> Read() =>
    [
        .. from bundle in DataTree.ParseJson(GameContext.Current.Content.ReadText(file))?.AsObject ?? []
           select (bundle.Key, (bundle.Value?.AsArray ?? []).Select(item => new AppearanceBundlesItemData(
               (AppearanceCategory)(item?["category"]?.AsInt ?? 0), item?["number"]?.AsInt ?? 0, item?["gender"]?.AsInt ?? 0, item?["accessory"]?.AsString ?? "")).ToList()),
    ];

    /// <summary>Merges the changes that others made to the file meanwhile, after ours.</summary>
    public void Save()
    {
        var now = Read();
        All = [.. All.Concat(now).DistinctBy(bundle => bundle.Name).Select(bundle => (bundle.Name, Merge(bundle.Name, now)))];
        known = [.. All.Select(bundle => (bundle.Name, bundle.Items.ToList()))];
        var bundles = All.Select(bundle => $"  {JsonSerializer.Serialize(bundle.Name)}: [" + (bundle.Items.Count == 0 ? "]" : $"\n    {string.Join(",\n    ", bundle.Items)}\n  ]"));
        ContentWriter.WriteFile(file, $"{{\n{string.Join(",\n", bundles)}\n}}\n");
        AppearanceBundleHelper.Init();
    }

    List<AppearanceBundlesItemData> Merge(string name, List<(string Name, List<AppearanceBundlesItemData> Items)> now)
    {
        List<AppearanceBundlesItemData> In(List<(string Name, List<AppearanceBundlesItemData> Items)> all) => all.Find(bundle => bundle.Name == name).Items ?? [];
        var ours = In(All);
        return [.. ContentWriter.Merge(In(known), ours, In(now), item => item.ToString()).OrderBy(item => ours.IndexOf(item) is >= 0 and var place ? place : int.MaxValue)];
    }

    /// <summary>A garment without an accessory also counts as assigned if a variant is.</summary>
    public bool Has(AppearanceBundlesItemData item) => All.Any(bundle => bundle.Items.Any(known =>
        (known.Category, known.Number, known.Gender) == (item.Category, item.Number, item.Gender) && (item.Accessory == "" || item.Accessory == known.Accessory)));
}
