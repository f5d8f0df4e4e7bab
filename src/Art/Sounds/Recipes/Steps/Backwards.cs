/*
 * Reverses the samples in place, so it affects only what earlier steps made.
 */
namespace Art.Sounds;

public sealed class Backwards : IStep
{
    public void Run(Span<float> samples, Take take) => samples.Reverse();
}
