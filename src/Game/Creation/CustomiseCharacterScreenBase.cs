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

    /// <summary>The host speaks to the player about their own avatar, and in a text of its own (with "a") about anybody else.</summary>
    public static string GetZelvaHeaderKey(string key) =>
        key.EndsWith('a') && string.IsNullOrEmpty(GameText.GetStringOrNull(key)) ? key[..^1] : key;

    #region Looks

    /// <summary>The scenery behind the page.</summary>
    public virtual string Room => "Dressing/room";

    /// <summary>Where the edited person stands behind the page; null where the page has pictures of its own.</summary>
    public virtual Rect? PersonArea => null;
    public virtual ArmPose PersonArms => ArmPose.Rest;
    public virtual string PersonExpression => "content player";

    /// <summary>The person has arrived in their place.</summary>
    public virtual void Greet(CharacterVisuals person) { }

    protected static string Text(string key) => GameText.GetString(key);

    protected Gender EditedGender => customiseFlow.playerAvatar?.GetGender() ?? Gender.Male;

    /// <summary>The host's remark on the page.</summary>
    protected void Comment(string key) =>
        customiseFlow.ShowZelvaMessage(GetZelvaHeaderKey(customiseFlow.IsEditingPlayerAvatar ? key : key + "a"));

    /// <summary>A question to the player about themselves, or about the person whom they make.</summary>
    protected string Question(string key)
    {
        bool isOwn = customiseFlow.IsEditingPlayerAvatar;
        return GameText.Fill(key, customiseFlow.playerAvatar,
            ("youThey", Text(isOwn ? "#youLower" : "#theyLower")), ("EresSon", isOwn ? "Eres" : "Es"), ("sn", isOwn ? "s" : ""));
    }

    /// <summary>A value that has been stepped on comes from the side of its arrow.</summary>
    protected static void Arrive(GameObject value, int way)
    {
        var home = (value.Get<Home>() ?? value.Add<Home>()).Place;
        value.Position = home + new Vector2(way * 26, 0);
        value.MoveTo(home, .16f, Ease.OutBack);
    }

    /// <summary>Where a value belongs, however often it is hurried along.</summary>
    sealed class Home : Component
    {
        public Vector2 Place { get; private set; }
        protected override void OnAwake() => Place = Owner.Position;
    }

    #endregion
}
