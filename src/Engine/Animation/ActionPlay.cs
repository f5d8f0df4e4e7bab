namespace Engine.Animation;

/// What a trigger plays on a layer: the entry, its cues and its clip.
internal struct ActionPlay
{
    private int _nextCue;
    private float _hit;
    private float _clipHit;

    public EntryPlan? Plan { get; private set; }

    /// True when the clip is over or was left early. The cues may still go on.
    public bool IsHidden { get; private set; }
    public float Time { get; private set; }
    public float FadeOut => Plan?.Entry.FadeOut ?? 0;

    public void Begin(EntryPlan plan, AnimationClip? clip)
    {
        Plan = plan;
        Time = 0;
        _nextCue = 0;
        IsHidden = plan.Clip < 0;
        _hit = 0;
        _clipHit = 0;
        if (clip is null || plan.Entry.Hits.Count == 0)
            return;
        foreach (var cue in clip.Cues)
        {
            if (cue.Cue.Name != plan.HitCue || cue.Time <= 0 || cue.Time >= clip.Length)
                continue;
            _hit = plan.Entry.Hits[0];
            _clipHit = cue.Time;
            break;
        }
    }

    public void End() => Plan = null;

    /// The next cue whose time has come, or null.
    public TimedCue? TakeCue()
    {
        if (Plan is null || _nextCue >= Plan.Cues.Length || Plan.Cues[_nextCue].Time > Time)
            return null;
        return Plan.Cues[_nextCue++];
    }

    /// Returns true when the pose has ended in this step.
    public bool Advance(float delta, Animator animator)
    {
        Time += delta;
        var entry = Plan!.Entry;
        if (IsHidden)
            return false;
        var isOver = Time >= entry.Seconds + entry.StaysFor && !(Plan.StaysWhile.Length > 0 && animator.Hold(Plan.StaysWhile));
        var isLeft = Plan.LeavesWhen.Length > 0 && Time >= (entry.Hits.Count > 0 ? entry.Hits[^1] : 0) && animator.Hold(Plan.LeavesWhen);
        return IsHidden = isOver || isLeft;
    }

    public readonly bool IsOver => IsHidden && Time >= Plan!.Entry.Seconds && _nextCue >= Plan.Cues.Length;

    /// The time within the clip, stretched so that the clip's hits fall on the table's hits. Loops keep their own speed.
    public readonly float Moment(AnimationClip clip) => MomentAt(Time, clip);

    public readonly float MomentAt(float time, AnimationClip clip)
    {
        var seconds = Plan!.Entry.Seconds;
        if (seconds <= 0 || clip.Loops)
            return clip.Moment(time);
        time = Math.Min(time, seconds);
        if (_clipHit <= 0 || _hit <= 0 || _hit >= seconds)
            return clip.Length * time / seconds;
        return time < _hit ? _clipHit * time / _hit : _clipHit + (clip.Length - _clipHit) * (time - _hit) / (seconds - _hit);
    }
}
