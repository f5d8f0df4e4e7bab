namespace Engine.Navigation;

/// A collider in the form in which the ground is baked from it. With an area it can be walked on, otherwise it is an obstacle.
internal readonly record struct GroundPiece(Physics.Solid Solid, Bounds Bounds, int Area)
{
    public const int None = -1;
}
