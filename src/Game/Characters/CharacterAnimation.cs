namespace Zelva.Game;

/// <summary>Plays a figure's clips, and applies their events to its face.</summary>
public sealed class CharacterAnimation : Component
{
    public Action? onFootstep;

    CharacterAnimator? charAnim;

    public ClipAnimation Animation => Owner.Get<ClipAnimation>()!;
    public AnimationPlayer Player => Owner.Get<AnimationPlayer>() ?? Owner.Add<AnimationPlayer>();

    protected override void OnAwake()
    {
        Animation.FindClip = GameContext.Current.Get<CharacterClips>().Find;
        Animation.Reached += OnAnimationEvent;
    }

    protected override void OnDestroyed()
    {
        if (Owner.Get<ClipAnimation>() is { } animation) animation.Reached -= OnAnimationEvent;
    }

    public void AddAnimations(IEnumerable<AnimationClip> animClips)
    {
        foreach (var clip in animClips) Animation.Add(clip);
    }

    void OnAnimationEvent(AnimationEvent animationEvent)
    {
        if ((charAnim ??= Owner.Get<CharacterAnimator>()) is not { } face) return;
        int number = ToolBox.StringToInt(animationEvent.Argument, 1);
        switch (animationEvent.Name)
        {
            case "Default" or "ExpressionDefault":
                face.DefaultEyes();
                face.DefaultEyebrows();
                face.DefaultMouth();
                face.FacingForward();
                face.LookForwards();
                break;
            case "DefaultExceptEyes": face.DefaultEyebrows(); face.DefaultMouth(); face.FacingForward(); break;
            case "ExpressionRest": face.ResetExpression(); break;
            case "ExpressionChange": face.ChangeExpression(animationEvent.Argument ?? ""); break;
            case "EyebrowsChange": face.ChangeEyebrows(number); break;
            case "EyebrowsDefault": face.DefaultEyebrows(); break;
            case "EyesChange": face.ChangeEyes(number); break;
            case "EyesClosed": face.CloseEyes(); break;
            case "EyesCrazy": face.CrazyEyed(); break;
            case "EyesCrossed": face.CrossEyed(); break;
            case "EyesDefault": face.DefaultEyes(); break;
            case "FacingForwards": face.FacingForward(); break;
            case "FacingBackwards": face.FacingBackward(); break;
            case "HeadForwards": face.HeadForward(); break;
            case "HeadBackwards": face.HeadBackward(); break;
            case "LookForwards": face.LookForwards(); break;
            case "LookBackwards": face.LookBackwards(); break;
            case "LookForwardsUp": face.LookForwardsUp(); break;
            case "LookForwardsDown": face.LookForwardsDown(); break;
            case "LookBackwardsUp": face.LookBackwardsUp(); break;
            case "LookBackwardsDown": face.LookBackwardsDown(); break;
            case "LookStraightUp": face.LookStraightUp(); break;
            case "LookStraightDown": face.LookStraightDown(); break;
            case "LookAtPlayer": face.LookAtPlayer(); break;
            case "MouthChange": face.ChangeMouth(number); break;
            case "MouthDefault": face.DefaultMouth(); break;
            case "Arms" when Enum.TryParse(animationEvent.Argument, out ArmPose pose):
                Owner.Get<CharacterVisualsBase>()?.SetArmPose(pose);
                break;
            case "Footstep": onFootstep?.Invoke(); break;
            default: Log.Warning($"a clip says '{animationEvent.Name}', which no figure understands"); break;
        }
    }
}
