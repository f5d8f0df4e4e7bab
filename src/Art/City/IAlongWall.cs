namespace Art.City;

/// Something that goes along a wall, from the origin of its frame on.
public interface IAlongWall
{
    Frame Wall { get; }
    float Length { get; }
}
