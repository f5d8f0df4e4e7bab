namespace Engine.Scenes;

/// Moves all FollowTransforms after all bodies are posed.
internal sealed class FollowModule : EngineModule
{
    public override int Order => 100;

    public WorkList<FollowTransform> Followers { get; } = new();

    public override void Animate() => Followers.Each(static follower => follower.Follow());
}
