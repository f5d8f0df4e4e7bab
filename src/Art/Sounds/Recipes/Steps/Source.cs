namespace Art.Sounds;

/// The base of steps that make new samples. For a loop it makes one round, and copies its end in front of its start.
public abstract class Source : IStep
{
    public void Run(Span<float> samples, Take take)
    {
        var round = samples[take.WarmUp..];
        Make(round, take);
        round[^take.WarmUp..].CopyTo(samples);
    }

    protected abstract void Make(Span<float> samples, Take take);
}
