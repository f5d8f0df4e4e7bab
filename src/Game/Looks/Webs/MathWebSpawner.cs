/*
 * Makes strands by copying the prefab's scene object and keeps each one in _webs until Destroy or
 * ClearAll removes it. Construct supplies the effect pools that Spawn passes to each strand, so it
 * belongs before the first Spawn. Spawn sets a copy up, activates it and hands it out as an
 * IWebRenderer.
 */
namespace Korrin.Visuals;

/// Copies strands from a template. There is one spawner for the whole game.
public sealed class MathWebSpawner : SceneComponent, IWebSpawner
{
    private readonly List<MathWeb> _webs = [];
    private EffectsPoolsManger? _effectsPoolsManger;

    public required MathWeb WebPrefab { get; init; }
    public MathWebBehaviourPreset? SpawnPreset { get; init; }
    public MathWebBehaviourPreset? DestroyPreset { get; init; }

    public void Construct(EffectsPoolsManger effectsPoolsManger) => _effectsPoolsManger = effectsPoolsManger;

    public IWebRenderer Spawn() => Spawn(SpawnPreset, DestroyPreset);

    public IWebRenderer Spawn(IMathWebData? spawnWebData, IMathWebData? destroyWebData)
    {
        var copy = WebPrefab.SceneObject.Copy();
        var web = copy.Get<MathWeb>();
        web.Init(spawnWebData ?? SpawnPreset, destroyWebData ?? DestroyPreset, this, _effectsPoolsManger);
        copy.IsActive = true;
        _webs.Add(web);
        return web;
    }

    public void Destroy(IWebRenderer web)
    {
        if (web is not MathWeb strand)
            throw new InvalidOperationException($"Math web spawner can't destroy {web.GetType().Name}");
        _webs.Remove(strand);
        strand.SceneObject.Destroy();
    }

    public void ClearAll()
    {
        // The loop runs over a snapshot, because _webs must not change under it if destroying a
        // strand leads back into Destroy.
        foreach (var web in _webs.ToArray())
            web.SceneObject.Destroy();
        _webs.Clear();
    }
}
