namespace Zelva.Backend;

/// <summary>Players' avatars, and the best partners that friends found for them.</summary>
sealed class Avatars(Town town, Boards boards, ICharacterRules rules, CharacterValidator characters, ServiceSettings settings)
{
    /// <summary>Fields of a saved character that an avatar's "character" lacks.</summary>
    static readonly string[] apart = ["personality", "occupation", "speechVoice", "speechPitch", "characterType"];

    public Func<Call, JsonObject> Upload(Attributes attributes)
    {
        string? character = attributes.Has("character") ? characters.Read(attributes, "character") : null;
        string? personality = attributes.Has("personality") ? characters.ReadPersonality(attributes, "personality") : null;
        string? player = attributes.Has("player") ? characters.ReadNames(attributes, "player") : null;
        return call =>
        {
            call.Db.Run("""
                INSERT INTO avatars (player, character, personality, names) VALUES (@Id, @character, @personality, @player)
                ON CONFLICT (player) DO UPDATE SET character = COALESCE(excluded.character, avatars.character),
                    personality = COALESCE(excluded.personality, avatars.personality), names = COALESCE(excluded.names, avatars.names)
                """, new { call.Player.Id, character, personality, player });
            return [];
        };
    }

    sealed class Avatar
    {
        public string? Character { get; init; }
        public string? Personality { get; init; }
        public string? Names { get; init; }
    }

    static Avatar? Find(Db db, string player) =>
        db.One<Avatar>("SELECT character, personality, names FROM avatars WHERE player = @player", new { player });

    public JsonObject Get(Call call)
    {
        string id = call.Attributes.Text("player_id");
        long parts = call.Attributes.Number("responseDataBitMask", 0, 3);
        bool character = (parts & 1) != 0, personality = (parts & 2) != 0;
        if (town.Find(id) is { } resident) return new() { ["data"] = Of(resident, character, personality) };
        var avatar = Find(call.Db, id) ?? throw new RequestException("no-character");
        return new() { ["data"] = ToJson(character ? avatar.Character : null, personality ? avatar.Personality : null, avatar.Names) };
    }

    public static JsonObject ToJson(string? character, string? personality, string? names)
    {
        var json = new JsonObject();
        if (character is not null) json["character"] = Json.Object(character);
        if (personality is not null) json["personality"] = Json.Object(personality);
        if (names is not null && json.Count > 0) json["player"] = Json.Object(names);
        return json;
    }

    public static JsonObject Of(Resident resident, bool character = true, bool personality = true)
    {
        var names = new JsonObject();
        foreach (string name in new[] { "firstName", "lastName" }) names[name] = resident.Person[name]?.DeepClone();
        var json = new JsonObject { ["player"] = names };
        if (character)
        {
            var look = (JsonObject)resident.Person.DeepClone();
            foreach (string name in apart) look.Remove(name);
            look["version"] = "1.2";
            json["character"] = look;
        }
        if (personality)
        {
            var mind = (JsonObject)resident.Person["personality"]!.DeepClone();
            mind["occupation"] = resident.Person["occupation"]?.DeepClone();
            json["personality"] = mind;
        }
        return json;
    }

    /// <summary>Saves the couple of a friend's best date, sent by the player who matched it.</summary>
    public Func<Call, JsonObject> UploadBestPartner(Attributes attributes)
    {
        string friend = attributes.Text("friend_id"), client = characters.Read(attributes, "client"), partner = characters.Read(attributes, "character");
        return call =>
        {
            // Older games tell no date, and send the couple at once.
            DateTime[] days = call.Attributes.Has("date") ? [call.Attributes.Time("date")] : [call.Now, call.Now - Calendar.Grace];
            var board = days.Select(day => Board.Friends(day, friend)).FirstOrDefault(board => boards.Find(call.Db, board, call.Player.Id) is not null);
            if (board is null || boards.Top(call.Db, board, 1, call.Now)[0].Player != call.Player.Id) throw new RequestException("no-best-date");
            call.Db.Run("""
                INSERT INTO couples (owner, day, client, partner) VALUES (@friend, @day, @client, @partner)
                ON CONFLICT (owner, day) DO UPDATE SET client = excluded.client, partner = excluded.partner
                """, new { friend, day = Calendar.ToEpoch(board.Start), client, partner });
            return [];
        };
    }

    /// <summary>Couple of the last announced best date. If a resident matched it, the partner is generated now.</summary>
    public JsonObject BestPartner(Call call)
    {
        long day = call.Player.ShownDay;
        var board = Board.Friends(Calendar.FromEpoch(day), call.Player.Id);
        var best = boards.Top(call.Db, board, 1, board.Closes).FirstOrDefault();
        var (client, partner) = best is not null && Resident.IsOne(best.Player) ? MadeByResident(call, board, best)
            : call.Db.One<(string?, string)>("SELECT client, partner FROM couples WHERE owner = @Id AND day = @day", new { call.Player.Id, day });
        if (client is null) throw new RequestException("no-couple");
        return new() { ["version"] = settings.Version, ["client"] = Json.Object(client), ["character"] = Json.Object(partner) };
    }

    (string?, string) MadeByResident(Call call, Board board, Row best)
    {
        if (Find(call.Db, call.Player.Id) is not { Character: not null, Personality: not null } avatar) return default;
        string client = Json.Write(Whole(avatar));
        return (client, rules.PartnerFor(client, (int)best.Compatibility, HashRandom.Seed(board.Code)));
    }

    /// <summary>Merges an avatar into a saved character.</summary>
    static JsonObject Whole(Avatar avatar)
    {
        var (character, personality) = (Json.Object(avatar.Character!), Json.Object(avatar.Personality!));
        character.Remove("version");
        if (personality.Remove("occupation", out var occupation)) character["occupation"] = occupation;
        character["personality"] = personality;
        foreach (var (name, value) in avatar.Names is null ? [] : Json.Object(avatar.Names)) character[name] = value?.DeepClone();
        character["characterType"] = "OnlineFriend";
        return character;
    }
}
