namespace Korrin.World;

/// Shows and hides something, at once or with an animation. The Play methods return its length in seconds.
public interface IShowHideAnimation
{
    void Init();
    float PlayShow();
    void ForceSetShowState();
    float PlayHide();
    void ForceSetHideState();
    void Reset();
}

/// Lets a scene file choose how an object is shown and hidden.
public sealed class HideShowAnimationObject : SceneComponent, IShowHideAnimation
{
    public required IShowHideAnimation Animation { get; init; }

    public void Init() => Animation.Init();

    public float PlayShow() => Animation.PlayShow();

    public void ForceSetShowState() => Animation.ForceSetShowState();

    public float PlayHide() => Animation.PlayHide();

    public void ForceSetHideState() => Animation.ForceSetHideState();

    public void Reset() => Animation.Reset();

    protected override void OnGone() => Reset();
}

public sealed class EnableDisableObjectAnimation : IShowHideAnimation
{
    public required SceneObject AnimatedGameObject { get; init; }

    public void Init() { }

    public void Reset() { }

    public void ForceSetShowState() => AnimatedGameObject.IsActive = true;

    public void ForceSetHideState() => AnimatedGameObject.IsActive = false;

    public float PlayShow()
    {
        ForceSetShowState();
        return 0;
    }

    public float PlayHide()
    {
        ForceSetHideState();
        return 0;
    }
}
