namespace Korrin.World;

/// Lets a unit be thrown into the air by magic.
public sealed class MagicJumpController : UnitComponent
{
    protected override void OnStarted() => IsOn = !Unit.IsStatic;
}
