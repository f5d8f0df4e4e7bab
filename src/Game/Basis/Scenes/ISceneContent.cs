namespace Korrin.Infrastructure;

/// A part of a scene that takes long to load. The scene counts as loaded when this part is ready.
public interface ISceneContent
{
    Task Ready { get; }
}
