/*
 * Edits one line of dialogue: its number and speaker in a header, a text field, a choice of
 * animation and a delete button. Populate loads a TextDefinition into the controls, and Line
 * builds a new one from what they hold, so no second copy of the text or animation has to be kept
 * in step. Edits and clicks are reported through the callbacks given to the constructor.
 */
namespace Zelva.Staff;

/// <summary>Editor for a line of the dialogue before a date.</summary>
public sealed class ClientOfTheDaySceneTextItem
{
    public const float Height = 118;

    /// <summary>Animations for a client; the last lets the game pick.</summary>
    public static readonly string[] characterAnimationArray =
    [
        "agreeing01_player_speech", "agreeing02_player_speech", "agreeing03_player_speech", "awkward_player_speech",
        "disappointed01_player", "disdainful01_player_speech", "disdainful02_player", "distraught_player",
        "happyPlayer01", "happyPlayer01_speech", "happyPlayer02", "happyPlayer02_speech",
        "incredulous_player", "indifferent_player", "indifferent_player_speech", "indifferent_speech",
        "irritated01", "irritated01_player_speech", "irritated02", "irritated02_player_speech",
        "nervous_player", "questioning01_player_speech", "rollEyes_player", "shocked01_player",
        "thinking_player", "thinking_player_speech", "whisper_player", "wink_player",
        "worried_player", "worried_player_speech", "",
    ];

    readonly Label headerText;
    readonly TextField textField;
    readonly DropDown animationDropdown;
    readonly RoundButton deleteButton;
    string characterId = "";
    int index;

    /// <summary>Works on a hidden page, too.</summary>
    public ClientOfTheDaySceneTextItem(GameObject on, Action changed, Action<string> moved, Action<int> deleted)
    {
        Owner = on.Group(new(0, 0, on.Size.X, Height), "Line");
        var (head, words) = Owner.Area.Inset(5, 0, 5, 8).SplitTop(36, gap: 4);
        headerText = Owner.Caption(head.SplitLeft(100).Left, "");
        animationDropdown = Owner.Place(head.Inset(100, 0, 42, 0), new DropDown(characterAnimationArray) { LongestList = 10 });
        // By the time changed runs, Line already gives the new animation, since it reads the same
        // ShownText.
        animationDropdown.Chose = _ =>
        {
            moved(animationDropdown.ShownText);
            changed();
        };
        textField = Owner.Field(words, "What they say", "", _ => changed(), wraps: true);
        // Reads index at the click, not when the button is made, so it stays right after Index is
        // set anew.
        deleteButton = Owner.Place(head.SplitRight(34).Right.Middle(32, 32), new RoundButton("cancel", () => deleted(index)), "Delete");
    }

    public GameObject Owner { get; }

    /// <summary>
    /// Counted from 0 but shown from 1: index 2 with the speaker "zelva" reads "3 - zelva".
    /// </summary>
    public int Index
    {
        set
        {
            index = value;
            headerText.Text = $"{index + 1} - {characterId}";
        }
    }

    public void Populate(int index, OnlineClientOfTheDayInfo.TextDefinition line)
    {
        // Must come before Index, whose setter writes characterId into the header.
        characterId = line.characterId;
        Index = index;
        textField.Text = line.text;
        animationDropdown.Owner.SetActive(characterId != "zelva");
        // An animation that is not in the list is kept.
        animationDropdown.Choices = characterAnimationArray.Contains(line.animation)
            ? characterAnimationArray
            : [.. characterAnimationArray, line.animation];
        // Found in either case: an unknown animation was added after the 31 fixed entries, so it
        // has index 31.
        animationDropdown.Show(animationDropdown.Choices.ToList().IndexOf(line.animation));
    }

    public void BeginWriting() => Owner.Stage.Pointer.Select(textField);

    /// <summary>Whether the line can be changed.</summary>
    public bool Editable
    {
        set
        {
            textField.Owner.Touchable = animationDropdown.Interactable = value;
            deleteButton.Owner.SetActive(value);
        }
    }

    /// <summary>
    /// The dropdown's own switch, set in Populate, decides about the animation: for "zelva" it is
    /// empty, whatever the dropdown shows.
    /// </summary>
    public OnlineClientOfTheDayInfo.TextDefinition Line => new()
    {
        characterId = characterId, text = textField.Text, animation = animationDropdown.Owner.ActiveSelf ? animationDropdown.ShownText : "",
    };
}
