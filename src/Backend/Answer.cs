namespace Zelva.Backend;

/// <summary>Response to a request: its data, or errors.</summary>
public sealed record Answer(JsonObject Data, JsonObject? Errors = null)
{
    public bool HasErrors => Errors is not null;

    public static Answer Error(string key, string code) => new([], new JsonObject { [key] = code });

    public override string ToString() => Json.Write(ToJson());

    public JsonObject ToJson()
    {
        var json = new JsonObject { ["data"] = Data.DeepClone() };
        if (Errors is not null) json["errors"] = Errors.DeepClone();
        return json;
    }

    /// <summary>Null if the text is no answer.</summary>
    public static Answer? Parse(string json)
    {
        return Json.Parse(json) is JsonObject answer && answer["data"] is JsonObject data
            ? new((JsonObject)data.DeepClone(), answer["errors"]?.DeepClone() as JsonObject)
            : null;
    }
}
