namespace Engine.Navigation;

/// A collider as the ground is baked from it: something to walk on if it has an area, else something in the way.
internal readonly record struct GroundPiece(Physics.Solid Solid, Bounds Bounds, int Area)
{
    public const int None = -1;
}
