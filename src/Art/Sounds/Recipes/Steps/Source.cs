namespace Art.Sounds;

/// Makes samples out of nothing. In a loop it makes one round and puts its end before its start as well.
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
