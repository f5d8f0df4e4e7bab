namespace Korrin.World;

/// Light and air of a room, as long as the player is inside the trigger on its object.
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
