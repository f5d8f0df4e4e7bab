namespace Engine.Animation;

/// Finds the clips that an animator's graph names. With different sources one graph serves all builds and temperaments.
public abstract class ClipSource : Asset
{
    public abstract AnimationClip? Find(string name);
}
