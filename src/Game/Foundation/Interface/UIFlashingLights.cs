namespace Zelva.Game;

/// <summary>Lights of which every second one is on; the two halves take turns.</summary>
public abstract class UIFlashingLights : Component
{
    public float interval = .25f;

    /// <summary>Flashes whenever it is on the screen. Others start it, and stop it before they start it again.</summary>
    public bool autoStartAndStop;

    protected abstract int Lights { get; }
    protected abstract void Show(int light, bool on);

    public void StartFlashing() => Run(Flash());

    public void StopFlashing()
    {
        StopRoutines();
        for (int i = 0; i < Lights; i++) Show(i, false);
    }

    IEnumerator<Wait?> Flash()
    {
        for (int turn = 0; ; turn ^= 1)
        {
            for (int i = 0; i < Lights; i++) Show(i, i % 2 == turn);
            yield return Wait.GameSeconds(interval);
        }
    }

    protected override void OnEnabled()
    {
        if (autoStartAndStop) StartFlashing();
    }

    protected override void OnDisabled()
    {
        if (autoStartAndStop) StopFlashing();
    }
}

/// <summary>Lights that change their colour.</summary>
public sealed class UIFlashingColorLights : UIFlashingLights
{
    public Picture[] lightsImageArray = [];
    public SKColor offColor = SKColors.White, onColor = SKColors.White;

    protected override int Lights => lightsImageArray.Length;
    protected override void Show(int light, bool on) => lightsImageArray[light].Tint = on ? onColor : offColor;
}

/// <summary>Lights that come and go.</summary>
public sealed class UIFlashingImageLights : UIFlashingLights
{
    public GameObject[] lightsImageArray = [];

    protected override int Lights => lightsImageArray.Length;
    protected override void Show(int light, bool on) => lightsImageArray[light].SetActive(on);
}
