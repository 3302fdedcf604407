namespace Zelva.Game;

/// <summary>Switches a figure between a one-coloured silhouette and its normal look.</summary>
public sealed class UICharacterVisualsSilhouette : Component
{
    public SKColor silhouetteColor = SKColors.Black;

    public bool SilhouetteActive { get; private set; }

    UICharacterVisuals? Visuals => Owner.Get<UICharacterVisuals>();

    public void MakeSilhouette()
    {
        SilhouetteActive = true;
        if (Visuals is { } visuals) visuals.Silhouette = silhouetteColor;
    }

    public void MakeRegular()
    {
        SilhouetteActive = false;
        if (Visuals is not { } visuals) return;
        visuals.Silhouette = null;
        if (visuals.character is { } character) visuals.GenerateCharacter(character);
    }
}
