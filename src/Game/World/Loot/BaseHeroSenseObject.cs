using Newtonsoft.Json;

namespace Korrin.World;

public abstract class BaseHeroSenseObject : SceneComponent, IHeroSenseObject
{
    public abstract string Id { get; }
    public abstract HeroSenseObjectType ObjectType { get; }
    public abstract IndicatorType IndicatorType { get; }
    [JsonIgnore] public virtual bool IsActive { get; set; } = true;
    [JsonIgnore] public virtual bool IsHighlighted { get; protected set; }

    public abstract void EnableHighlight();
    public abstract void DisableHighlight();
}
