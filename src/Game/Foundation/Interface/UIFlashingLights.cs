namespace Zelva.Game;

/// <summary>Blinking lights: the even and the odd ones take turns.</summary>
public abstract class UIFlashingLights : Component
{
    public float interval = .25f;

    /// <summary>Flashes while enabled. Otherwise call StartFlashing(), and StopFlashing() before a restart.</summary>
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

/// <summary>Shows and hides lights.</summary>
public sealed class UIFlashingImageLights : UIFlashingLights
{
    public GameObject[] lightsImageArray = [];

    protected override int Lights => lightsImageArray.Length;
    protected override void Show(int light, bool on) => lightsImageArray[light].SetActive(on);
}
