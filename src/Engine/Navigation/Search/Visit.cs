namespace Engine.Navigation;

/// How a search got to a node.
internal struct Visit
{
    public int Search;
    public bool IsDone;
    public float Cost;
    public Vector2 Point;
    public GroundTile? FromTile;
    public int FromNode;

    /// The gate it came through.
    public Vector2 Left;
    public Vector2 Right;

    /// The last search whose way leads through this room.
    public int OnWayOf;
}
