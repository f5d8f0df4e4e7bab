namespace Engine.Input;

/// Reads the devices at the beginning of an update, before any other code uses them.
internal sealed class InputModule(InputState input) : EngineModule
{
    public override int Order => -100;

    public override void Begin() => input.Read();

    public override void Close() => input.StopRumble();
}
