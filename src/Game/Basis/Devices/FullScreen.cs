namespace Korrin.Infrastructure;

/// Whether the game fills the screen: as the player left it last time, until a key or the settings change it.
public sealed class FullScreen : ITick
{
    private readonly BoolStorageData _isWanted = new("FullScreen");
    private readonly InputAction _toggle = Input.Action("FullScreen");

    public FullScreen() => Screen.IsFull = _isWanted.Value;

    public bool IsOn
    {
        get => Screen.IsFull;
        set
        {
            _isWanted.Value = value;
            Screen.IsFull = value;
        }
    }

    public void Tick()
    {
        if (_toggle.IsPressed)
            IsOn = !IsOn;
    }
}
