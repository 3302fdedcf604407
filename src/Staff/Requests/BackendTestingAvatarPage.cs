/*
 * Shows a character, either fetched by player id or made at random, and uploads the one on show.
 * characterVisuals is the shared state: ShowAvatar and RandomiseButtonClicked put a character into
 * it, and the upload takes it from there. Hiding the figure marks that there is nothing to upload.
 */
namespace Zelva.Staff;

/// <summary>Downloads a player's avatar, and uploads a random one.</summary>
public sealed class BackendTestingAvatarPage(BackendTesting scene) : Component
{
    const int allParts = 3;

    UICharacterVisuals characterVisuals = null!;

    protected override void OnAwake()
    {
        var (top, others) = Owner.Area.SplitTop(42, gap: 12);
        var (bottom, figure) = others.SplitBottom(48, gap: 12);
        var (right, left) = top.SplitRight(110, gap: 8);
        var playerIdInput = Owner.Field(left, "A player's id");
        Owner.Press(right, "Get", () => GetAvatar(playerIdInput.Text), isMain: true);
        characterVisuals = Owner.Place(figure, new UICharacterVisuals());
        var halves = bottom.Columns(2, gap: 12);
        Owner.Press(halves[0], "Somebody else", RandomiseButtonClicked);
        Owner.Press(halves[1], "Upload", UploadCurrentCharacterClicked);
    }

    /// <summary>
    /// A failure hides the figure, so that the previous character is not mistaken for the answer.
    /// </summary>
    void GetAvatar(string id) => scene.Ask("GET_CHARACTER", new() { ["player_id"] = id, ["responseDataBitMask"] = allParts },
        "Error retrieving character... \n ", "New character", ShowAvatar, failed: () => characterVisuals.Owner.SetActive(false));

    void ShowAvatar(DataTree data)
    {
        var tree = data["data"]?["character"] ?? new();
        if (data["data"]?["personality"] is { Kind: DataKind.Object } personality)
        {
            // The occupation arrives inside the personality but is handed to CharacterData.Read
            // beside it: { personality: { occupation: 4, x: 1 } } becomes { occupation: 4,
            // personality: { x: 1 } }. It has to be copied before the next line removes it.
            tree["occupation"] = personality["occupation"];
            personality.Members.Remove("occupation");
            tree["personality"] = personality;
        }
        var character = CharacterData.Read(tree);
        // Data that gives no character hides the figure, just as a failed request does.
        characterVisuals.Owner.SetActive(character is not null);
        if (character is null) return;
        DebugUtils.Log("New character\n", CharacterData.Write(character)?.ToJson());
        characterVisuals.GenerateCharacter(character);
    }

    void RandomiseButtonClicked()
    {
        var character = Character.Create();
        character.NewRandomCharacter();
        // An earlier failure may have hidden the figure.
        characterVisuals.Owner.SetActive(true);
        characterVisuals.GenerateCharacter(character);
    }

    /// <summary>Also makes it this tool's player.</summary>
    void UploadCurrentCharacterClicked()
    {
        // A hidden figure can still hold an earlier character, so having one is not enough: it
        // must also be visible.
        if (characterVisuals.character is not { } character || !characterVisuals.Owner.ActiveSelf) return;
        // UploadAvatar is not given the character, so the current player has to carry it and its
        // names before the call. This needs a current game state.
        var player = GameState.Current!.player;
        (player.avatar, player.customFirstName, player.customLastName) = (character, character.firstName, character.lastName);
        Top.Instance.onlineManager.UploadAvatar(updateBasicInfo: true, updatePersonality: true, success =>
            scene.Report(success ? "Character updated on server" : "Failed to update character on server"));
    }
}
