namespace Korrin.Visuals;

/// Makes all strands of the game.
public interface IWebSpawner
{
    IWebRenderer Spawn();
    IWebRenderer Spawn(IMathWebData? spawnWebData, IMathWebData? destroyWebData);
    void Destroy(IWebRenderer web);
    void ClearAll();
}
