namespace Engine.Navigation;

/// How a search reached a node.
internal struct Visit
{
    public int Search;
    public bool IsDone;
    public float Cost;
    public Vector2 Point;
    public GroundTile? FromTile;
    public int FromNode;

    /// The two ends of the gate through which the search came.
    public Vector2 Left;
    public Vector2 Right;

    /// The number of the last search whose route leads through this room.
    public int OnWayOf;
}
