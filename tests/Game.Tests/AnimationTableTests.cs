using System.Text.RegularExpressions;
using Art.Cast;
using Skin = Korrin.Units.Animation.Skin;

namespace Korrin.Tests;

/// The table of trigger lengths in assets/Animation. Fights rely on it, also before any clip exists.
public sealed class AnimationTableTests : EngineTest
{
    [Fact]
    public void Every_moment_lies_within_its_entry()
    {
        var faults = new List<string>();
        foreach (var graph in Host.Assets.All<AnimatorGraph>())
        {
            Assert.NotEmpty(graph.ClipNames);
            foreach (var (trigger, entries) in graph.Triggers)
                faults.AddRange(entries.Where(IsTooShort).Select(entry => $"{graph.Path}: {trigger}, {entry.Clip}"));
        }
        Assert.Empty(faults);
    }

    private static bool IsTooShort(TriggerEntry entry)
    {
        var latest = entry.Hits.Concat(entry.Cues.SelectMany(cue => cue.Value)).Append(entry.Travel?.Until ?? 0).Max();
        return latest > entry.Seconds || entry.Clip != "" && entry.Seconds <= 0;
    }

    [Fact]
    public void Everybody_has_a_clip_for_all_that_the_game_asks_of_them()
    {
        MadeAssets.AddTo(Host.Assets);
        var missing = new SortedSet<string>();
        foreach (var costume in Host.Assets.All<Costume>().Where(costume => costume.HasBody))
        {
            var graph = Host.Assets.Load<Skin>(costume.Path).Template!.Get<Animator>().Graph!;
            var clips = CastClips.Of(costume.Manner);
            missing.UnionWith(
                graph.ClipNames.Where(clip => clip != "" && clips.Find(clip) is null).Select(clip => $"{costume.Manner}: {clip}")
            );
        }
        foreach (var clip in Host.Assets.Load<AnimatorGraph>("Animation/Thing").ClipNames)
            Host.Assets.Load<AnimationClip>(clip);
        Assert.Empty(string.Join(", ", missing));
    }

    /// If a document's path contains a hero or a gang, their table is checked; otherwise any table may have the animation.
    [Fact]
    public void Every_animation_that_a_document_fires_is_in_the_table()
    {
        var graphs = Host.Assets.All<AnimatorGraph>();
        var faults = new SortedSet<string>();
        foreach (var path in Host.Assets.List("").Where(path => !path.StartsWith("Animation/")))
        {
            var own = graphs.Where(graph => path.Split('/').Contains(graph.Path[(graph.Path.LastIndexOf('/') + 1)..])).ToList();
            foreach (Match fired in FiredTrigger.Matches(Host.Assets.ReadText($"{path}.json")))
            {
                var trigger = fired.Groups[1].Value;
                var variant = fired.Groups[2].Success ? int.Parse(fired.Groups[2].Value) : 0;
                if (trigger != "" && !(own.Count > 0 ? own : graphs).Any(graph => graph.Find(trigger, variant) is not null))
                    faults.Add($"{path}: {trigger} {variant}");
            }
        }
        Assert.Empty(faults);
    }

    /// Heroes share their rows of blows, and each has his own animations for them.
    [Fact]
    public void Heroes_with_fists_have_every_blow()
    {
        MadeAssets.AddTo(Host.Assets);
        var faults = new SortedSet<string>();
        foreach (var buttons in Host.Assets.All<ActiveSkillsUsageSequence>().Where(asset => asset.Path.EndsWith("/Buttons")))
            if (Host.Assets.Find<AnimatorGraph>($"Animation/Heroes/{buttons.Path.Split('/')[^2]}") is { } graph)
                faults.UnionWith(
                    buttons
                        .SkillsExecutionOrderByFamily.SelectMany(button => button.Sequence)
                        .OfType<ComboAttackSkillModel>()
                        .SelectMany(fists => fists.ComboConfigs)
                        .SelectMany(row => row.Attacks)
                        .Select(blow => blow.AttackTrigger)
                        .Where(blow => graph.Find(blow.ParameterName, blow.ParameterValue) is null)
                        .Select(blow => $"{graph.Path}: {blow.ParameterName} {blow.ParameterValue}")
                );
        Assert.Empty(faults);
    }

    private static readonly Regex FiredTrigger = new(
        @"""parameterName"":\s*""(\w*)""(?!\s*,\s*""from)(?:\s*,\s*""parameterValue"":\s*(\d+))?"
    );

    [Theory]
    [InlineData("Heroes/Zidavo", "ComboAttack", 3, 0.22f)]
    [InlineData("Heroes/WizardGirl", "SpellShoot", 2, 0.2f)]
    [InlineData("Enemies/Vuzoded", "VuzodedDoubleGroundPunch", 1, 0.55f)]
    public void Bodies_strike_when_the_table_says(string graph, string trigger, int variant, float at)
    {
        var animator = new SceneObject("Body").Add(new Animator { Graph = Host.Assets.Load<AnimatorGraph>("Animation/" + graph) });
        var heard = new Dictionary<string, double>();
        animator.Cued += cue => heard.TryAdd(cue.Name, Host.Clock.Now);
        var seconds = animator.Fire(trigger, variant);
        Host.UpdateUntil(() => heard.ContainsKey("check4Hit") || heard.ContainsKey("shoot"), within: seconds);
        Assert.Equal(at, Host.Clock.Now, 1 / 50d);
    }

    [Fact]
    public void Movement_chooses_the_state_and_triggers_never_lock_it()
    {
        var animator = new SceneObject("Body").Add(new Animator { Graph = Host.Assets.Load<AnimatorGraph>("Animation/Heroes/Zidavo") });
        Expect("Ground");
        animator.Set("isGrounded", false);
        animator.Fire("Fall");
        Expect("Air");
        animator.Fire("WebSwinging", 1);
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
            for (var i = 0; i < 30; i++)
                Host.Update();
            Assert.Equal(state, animator.State().Name);
        }
    }

    [Fact]
    public void Whoever_waits_finds_something_to_do_until_called_away()
    {
        var animator = new SceneObject("Body").Add(new Animator { Graph = Host.Assets.Load<AnimatorGraph>("Animation/Citizen") });
        var seen = new HashSet<string>();
        animator.Fire("Idle");
        for (var i = 0; i < 60 * 60; i++)
        {
            Host.Update();
            seen.Add(animator.State().Name.ToString());
        }
        Assert.Superset(new HashSet<string> { "Idle", "Loiter", "LookRound", "Stretch" }, seen);
        animator.Fire("Walk");
        for (var i = 0; i < 30; i++)
            Host.Update();
        Assert.Equal("Walk", animator.State().Name);
    }

    /// After the story the pilot sits at his counter for as long as the player plays on.
    [Fact]
    public void A_guest_stays_seated_all_evening()
    {
        var animator = new SceneObject("Guest").Add(
            new Animator { Graph = Host.Assets.Load<AnimatorGraph>("Animation/Humanoid"), Speed = 600 }
        );
        animator.Fire("Use", 8);
        for (var i = 0; i < 60 * 30; i++) // five hours
            Host.Update();
        Assert.Equal("Use", animator.Acting);
    }
}
