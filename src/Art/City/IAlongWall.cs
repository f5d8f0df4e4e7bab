namespace Art.City;

/// A strip along a wall. It begins at the origin of its frame.
public interface IAlongWall
{
    Frame Wall { get; }
    float Length { get; }
}
