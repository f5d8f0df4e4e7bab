namespace Engine.Input;

/// Reads the devices at the beginning of an update.
internal sealed class InputModule(InputState input) : EngineModule
{
    public override void Begin() => input.Read();
}
