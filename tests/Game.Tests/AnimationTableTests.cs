namespace Korrin.Tests;

/// The table of trigger lengths in assets/Animation: fights run on it before any clip exists.
public sealed class AnimationTableTests : IDisposable
{
    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Path.Combine(DocumentTests.ProjectFolder(), "assets")) });

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Every_moment_lies_within_its_entry()
    {
        var faults = new List<string>();
        foreach (var graph in _engine.Assets.All<AnimatorGraph>())
        {
            Assert.NotEmpty(graph.ClipNames);
            foreach (var (trigger, entries) in graph.Triggers) faults.AddRange(entries.Where(IsTooShort).Select(entry => $"{graph.Path}: {trigger}, {entry.Clip}"));
        }
        Assert.Empty(faults);
    }

    private static bool IsTooShort(TriggerEntry entry)
    {
        var latest = entry.Hits.Concat(entry.Cues.SelectMany(cue => cue.Value)).Append(entry.Travel?.Until ?? 0).Max();
        return latest > entry.Seconds || entry.Clip != "" && entry.Seconds <= 0;
    }

    [Fact]
    public void A_few_clips_are_enough_to_see_every_hero_move()
    {
        var alike = _engine.Assets.Load<AlikeClips>("Animation/AlikeClips");
        var few = new ClipSet(alike: alike);
        foreach (var clip in alike.Clips.Keys.Where(clip => alike.InsteadOf(clip) is null)) few.Add(clip, new());
        Assert.InRange(few.Count(), 1, 60);
        Assert.All(_engine.Assets.Load<AnimatorGraph>("Animation/Heroes/Zidavo").ClipNames, clip => Assert.NotNull(few.Find(clip)));
    }

    [Theory]
    [InlineData("Heroes/Zidavo", "ComboAttack", 3, 0.22f)]
    [InlineData("Heroes/WizardGirl", "SpellShoot", 2, 0.2f)]
    [InlineData("Enemies/Vuzoded", "VuzodedDoubleGroundPunch", 1, 0.55f)]
    public void Bodies_strike_when_the_table_says(string graph, string trigger, int variant, float at)
    {
        var animator = new SceneObject("Body").Add(new Animator { Graph = _engine.Assets.Load<AnimatorGraph>("Animation/" + graph) });
        var heard = new Dictionary<string, double>();
        animator.Cued += cue => heard.TryAdd(cue.Name, _engine.Clock.Now);
        var seconds = animator.Fire(trigger, variant);
        _engine.UpdateUntil(() => heard.ContainsKey("check4Hit") || heard.ContainsKey("shoot"), within: seconds);
        Assert.Equal(at, _engine.Clock.Now, 1 / 50d);
    }

    [Fact]
    public void Movement_chooses_the_state_and_triggers_never_lock_it()
    {
        var animator = new SceneObject("Body").Add(new Animator { Graph = _engine.Assets.Load<AnimatorGraph>("Animation/Heroes/Zidavo") });
        Expect("Ground");
        animator.Set("isGrounded", false);
        animator.Fire("Fall");
        Expect("Air");
        animator.Fire("WebSwinging");
        Expect("Swing");
        animator.Fire("Fall");
        Expect("Air");
        animator.Set("IsWallRunning", true);
        Expect("WallRun");
        animator.Set("Death", true);
        animator.Fire("Fall");
        Expect("Dead");
        animator.Set("Death", false);
        animator.Set("IsWallRunning", false);
        animator.Set("isGrounded", true);
        Expect("Ground");

        void Expect(string state)
        {
            for (var i = 0; i < 30; i++) _engine.Update();
            Assert.Equal(state, animator.State().Name);
        }
    }
}
