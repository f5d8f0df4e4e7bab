namespace Korrin.World;

/// Sets the light and air of a room while the player is inside the trigger on its object.
public sealed class RoomAir : AbstractSoundZone
{
    public required Mood Air { get; init; }

    protected override IDisposable Push()
    {
        Graphics.Air.Room = Air;
        return R3.Disposable.Create(
            this,
            room =>
            {
                if (Graphics.Air.Room == room.Air)
                    Graphics.Air.Room = null;
            }
        );
    }
}
