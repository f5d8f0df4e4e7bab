namespace Engine.Desktop.Drawing;

/// The city on the graphics card, with what it takes to light and to paint it.
internal sealed class SceneryOnCard : SceneryShapes
{
    private const int BelowDeck = 4; // the map of the lamps in the halls

    private readonly uint[] _lamps;
    private uint _relief;

    public readonly Vector4[] Facades;
    public readonly uint Patterns;
    public readonly GroundMap Ground;

    public SceneryOnCard(Scenery scenery, ShaderSet shaders)
        : base(scenery, shaders)
    {
        Ground = new(scenery);
        _lamps = [.. scenery.Lamps.Select(Textures.Load)];
        foreach (var map in scenery.Lamps)
            map.Release();
        Facades = [.. scenery.Facades];
        Patterns = Textures.Load(scenery.Patterns);
        scenery.Patterns.Release();
    }

    /// The map of lamp light for a height. The city's lamps don't reach below deck.
    public uint LampsFor(Vector3 eye, int height) => _lamps[eye.Y < DeepEye ? BelowDeck : height];

    /// The relief of walls and floors, loaded when first asked for: only the rich look needs it.
    public uint Relief => _relief == 0 ? _relief = Textures.Load(Scenery.Relief) : _relief;
}
