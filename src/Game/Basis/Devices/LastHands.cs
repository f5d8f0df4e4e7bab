namespace Korrin.Infrastructure;

/// Remembers whether the last session was played by gamepad: the next one begins with the gamepad's button signs. So does the very first one
/// if a gamepad is there.
public sealed class LastHands : IInitialize, IDisposable
{
    private readonly BoolStorageData _heldPad = new("HeldPad", defaultValue: true);

    public void Initialize()
    {
        if (_heldPad.Value)
            Input.ExpectPad();
        Input.KindChanged += Keep;
    }

    public void Dispose() => Input.KindChanged -= Keep;

    private void Keep() => _heldPad.Value = Input.Kind == InputKind.Pad;
}
