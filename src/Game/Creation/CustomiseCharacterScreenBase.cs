using System.Numerics;

namespace Zelva.Game;

/// <summary>One page of questions about a character. It reads the character when it is shown and writes the answers when the player goes on.</summary>
public abstract class CustomiseCharacterScreenBase : Component
{
    public CustomiseCharacterFlow customiseFlow = null!;

    /// <summary>Fills the page from the edited character.</summary>
    public virtual void Populate() { }

    /// <summary>Writes the answers into the edited character.</summary>
    public virtual void OnContinue() { }

    public void Init() => customiseFlow ??= Owner.GetInParents<CustomiseCharacterFlow>()!;

    /// <summary>A key ending in "a" is for characters other than the avatar; without such a text, the "a" is dropped.</summary>
    public static string GetZelvaHeaderKey(string key) =>
        key.EndsWith('a') && string.IsNullOrEmpty(GameText.GetStringOrNull(key)) ? key[..^1] : key;

    #region Looks

    /// <summary>The scenery behind the page.</summary>
    public virtual string Room => "Dressing/room";

    /// <summary>Where the edited person stands behind the page; null where the page has pictures of its own.</summary>
    public virtual Rect? PersonArea => null;
    public virtual ArmPose PersonArms => ArmPose.Rest;
    public virtual string PersonExpression => "content player";

    /// <summary>Called once the person is placed.</summary>
    public virtual void Greet(CharacterVisuals person) { }

    protected static string Text(string key) => GameText.GetString(key);

    protected Gender EditedGender => customiseFlow.playerAvatar?.GetGender() ?? Gender.Male;

    /// <summary>Shows the host's comment.</summary>
    protected void Comment(string key) =>
        customiseFlow.ShowZelvaMessage(GetZelvaHeaderKey(customiseFlow.IsEditingPlayerAvatar ? key : key + "a"));

    /// <summary>A question about the player, or about the character that they create.</summary>
    protected string Question(string key)
    {
        bool isOwn = customiseFlow.IsEditingPlayerAvatar;
        return GameText.Fill(key, customiseFlow.playerAvatar,
            ("youThey", Text(isOwn ? "#youLower" : "#theyLower")), ("EresSon", isOwn ? "Eres" : "Es"), ("sn", isOwn ? "s" : ""));
    }

    /// <summary>Slides a changed value in from the side of its arrow.</summary>
    protected static void Arrive(GameObject value, int way)
    {
        var home = (value.Get<Home>() ?? value.Add<Home>()).Place;
        value.Position = home + new Vector2(way * 26, 0);
        value.MoveTo(home, .16f, Ease.OutBack);
    }

    /// <summary>Keeps a value's original position during fast clicks.</summary>
    sealed class Home : Component
    {
        public Vector2 Place { get; private set; }
        protected override void OnAwake() => Place = Owner.Position;
    }

    #endregion
}
