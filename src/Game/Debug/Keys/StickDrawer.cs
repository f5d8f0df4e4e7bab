using System.Globalization;

namespace Korrin.Cheats;

/// Writes beside a touch stick where it is pushed.
public sealed class StickDrawer : SceneComponent
{
    public required Joystick Joystick { get; init; }
    public required Label Direction { get; init; }

    protected override void OnFrame() =>
        Direction.Text = string.Create(CultureInfo.InvariantCulture, $"{Joystick.Horizontal:0.00}  {Joystick.Vertical:0.00}");
}
