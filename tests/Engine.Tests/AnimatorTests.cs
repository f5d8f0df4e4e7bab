/*
 * Drives an Animator frame by frame and reads back its state, its cues, its root and the turns of
 * its bones. Body builds the shared skeleton under a new object and adds an Animator with a graph
 * and clips; Run then updates the host as often as the seconds need. Most clips hold one constant
 * angle, so a blend can be read straight off a bone in degrees. Moving supplies the graph that
 * several tests share: a body layer, an arm layer and a table of triggers.
 */
namespace Engine.Tests;

public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// Run counts its updates in this length, so it has to agree with the step of the virtual
    /// host's clock.
    /// </summary>
    private const float Frame = 1 / 60f;

    private readonly EngineHost _host = new(new() { IsVirtual = true });
    /// <summary>
    /// The number after each name is the index of the parent, -1 for the root. Both parts of the
    /// arm are 0.3 long, so the hand reaches at most 0.6 from the shoulder; the test of the hand
    /// relies on these lengths.
    /// </summary>
    private readonly Skeleton _skeleton = new(
        new SkeletonBone("Hips", -1, Place.At(new(0, 1, 0))),
        new SkeletonBone("LeftUpperArm", 0, Place.At(new(-0.2f, 0.5f, 0))),
        new SkeletonBone("LeftLowerArm", 1, Place.At(new(0, -0.3f, 0))),
        new SkeletonBone("LeftHand", 2, Place.At(new(0, -0.3f, 0))),
        new SkeletonBone("Head", 0, Place.At(new(0, 0.6f, 0)))
    );

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Covers how an entry is chosen, when its cues are told, and that a new trigger silences the
    /// cues still to come of the one before.
    /// </summary>
    [Fact]
    public void A_trigger_answers_its_length_and_tells_its_cues_until_another_takes_over()
    {
        var animator = Body(
            new()
            {
                HitCue = "check4Hit",
                Triggers = new Dictionary<string, IReadOnlyList<TriggerEntry>>
                {
                    ["Attack"] =
                    [
                        new() { Seconds = 0.5f },
                        new()
                        {
                            Seconds = 0.8f,
                            Hits = [0.1f, 0.4f],
                            Cues = new Dictionary<string, IReadOnlyList<float>> { ["PlaySFX whoosh"] = [0] },
                        },
                    ],
                    ["Hit"] = [new() { Variant = 3, Seconds = 0.3f }],
                },
            }
        );
        var heard = new List<string>();
        animator.Cued += cue => heard.Add($"{cue.Name}{cue.Text} {_host.Clock.Now:0.0}");

        // The second entry has no Variant and is found by its place in the list, 1. The only entry
        // of Hit is found further down by its Variant, 3.
        Assert.Equal(0.8f, animator.Fire("Attack", 1));
        Assert.Equal(1, animator.GetInt("AttackId"));
        Run(0.5f);
        // The key "PlaySFX whoosh" arrives split into name and text, which the listener joins
        // without the space. Each of the Hits is told under the name in HitCue.
        Assert.Equal(["PlaySFXwhoosh 0.0", "check4Hit 0.1", "check4Hit 0.4"], heard);

        heard.Clear();
        // No variant is given, yet the two cues counted at the end can only come from the second
        // entry, which AttackId still names. They are those at 0 and 0.1; Hit takes over after 0.2
        // seconds, so the one at 0.4 is never told.
        animator.Fire("Attack");
        Run(0.2f);
        Assert.Equal(0.3f, animator.Fire("Hit", 3));
        Run(1);
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void What_the_table_does_not_know_lasts_no_time_and_is_an_error()
    {
        var animator = Body(new() { Parameters = new Dictionary<string, float> { ["ShowWings"] = 0 } });
        var errors = new List<string>();
        _host.Log.Written += line => errors.Add(line.Message);
        // ShowWings has no entry in the table but is a declared parameter, so firing it is allowed
        // and takes no time.
        Assert.Equal(0, animator.Fire("ShowWings"));
        Assert.Empty(errors);
        // Dance is neither entry nor parameter. It also answers 0, so the caller goes on, but the
        // log gets one error with the name and the variant.
        Assert.Equal(0, animator.Fire("Dance", 2));
        Assert.Contains("'Dance' 2", Assert.Single(errors));
    }

    [Fact]
    public void A_graph_built_on_another_replaces_what_it_names()
    {
        AnimatorGraph common = new()
        {
            Layers = [new() { Name = "Body", States = [new() { Name = "Idle" }] }],
            Triggers = new Dictionary<string, IReadOnlyList<TriggerEntry>>
            {
                ["Hit"] = [new() { Seconds = 1 }, new() { Seconds = 2 }],
                ["Death"] = [new() { Seconds = 3 }],
            },
        };
        AnimatorGraph own = new()
        {
            BuiltOn = common,
            Triggers = new Dictionary<string, IReadOnlyList<TriggerEntry>> { ["Hit"] = [new() { Seconds = 5 }] },
        };
        Assert.Equal(5, own.Find("Hit")?.Seconds);
        // The list under a name is replaced as a whole. Variant 1 of the common Hit does not shine
        // through, while Death and the layers, which the own graph does not name, do.
        Assert.Null(own.Find("Hit", 1));
        Assert.Equal(3, own.Find("Death")?.Seconds);
        Assert.Equal("Idle", Body(own).State().Name);
    }

    /// <summary>
    /// A fired trigger stays set until a transition uses it up or Reset takes it back.
    /// </summary>
    [Fact]
    public void Triggers_wait_for_a_transition_that_wants_them()
    {
        var animator = Body(
            new()
            {
                Layers =
                [
                    new()
                    {
                        Name = "Body",
                        States =
                        [
                            new() { Name = "Ground", Transitions = [new() { To = "Air", When = ["!isGrounded"] }] },
                            new()
                            {
                                Name = "Air",
                                Transitions =
                                [
                                    new() { To = "Trick", When = ["Trick", "Speed >= 2"] },
                                    new() { To = "Ground", When = ["isGrounded"] },
                                ],
                            },
                            new() { Name = "Trick" },
                        ],
                    },
                ],
                Parameters = new Dictionary<string, float> { ["isGrounded"] = 1, ["Trick"] = 0 },
            }
        );
        // Ground has no transition that asks for Trick, so nothing happens yet, but the trigger is
        // kept.
        animator.Fire("Trick");
        Run(0.1f);
        Assert.Equal("Ground", animator.State().Name);

        animator.Set("isGrounded", false);
        Run(0.1f);
        Assert.Equal("Air", animator.State().Name);
        // Speed was the last condition missing. The Trick fired back on the ground is still set
        // and now leads on.
        animator.Set("Speed", 2f);
        Run(0.1f);
        Assert.Equal("Trick", animator.State().Name);

        // Speed is still 2, so staying in Air shows that the transition has used up the trigger.
        animator.Play("Air");
        Run(0.1f);
        Assert.Equal("Air", animator.State().Name);
        animator.Fire("Trick");
        // Taken back before an update could see it, so the transition is not taken although Speed
        // would allow it.
        animator.Reset("Trick");
        Run(0.1f);
        Assert.Equal("Air", animator.State().Name);
    }

    /// <summary>
    /// Run stands at 1 on the Speed axis and Idle at 0, so a Speed of 0.5 gives half of Run's 40
    /// degrees, 20. Each change is checked twice: after one frame, when it must have begun but not
    /// finished, and after 0.3 seconds, when it must have settled.
    /// </summary>
    [Fact]
    public void Clips_blend_by_parameters_and_flow_into_each_other()
    {
        var animator = Body(
            Moving(),
            new ClipSet
            {
                { "Idle", Nod(0) },
                { "Run", Nod(40) },
                { "Wave", Nod(90) },
            }
        );
        Run(0.1f);
        // A whole number as third argument counts decimals; a float, as further down, is a
        // tolerance.
        Assert.Equal(0, Nodding(animator), 1);
        animator.Set("Speed", 0.5f);
        Run(Frame);
        Assert.InRange(Nodding(animator), 1, 10);
        Run(0.3f);
        Assert.Equal(20, Nodding(animator), 0.5f);

        animator.Fire("Wave");
        Run(Frame);
        Assert.InRange(Nodding(animator), 20, 60);
        Run(0.3f);
        Assert.Equal(90, Nodding(animator), 0.5f);
        // By now 1.1 seconds have passed since Wave was fired, which lasts 0.6, so the blend by
        // Speed is back.
        Run(0.8f);
        Assert.Equal(20, Nodding(animator), 0.5f);
    }

    /// <summary>
    /// The clips of the arm layer turn the head as well, so a leak through the mask would show as
    /// 30 or 70 degrees on the head instead of 10.
    /// </summary>
    [Fact]
    public void A_masked_layer_moves_its_own_bones_only()
    {
        var graph = Moving();
        var animator = Body(
            graph,
            new ClipSet
            {
                { "Idle", Nod(10) },
                { "Run", Nod(10) },
                { "Point", Both(70) },
                { "Hold", Both(30) },
                { "Wave", Nod(90) },
            }
        );
        Run(0.5f);
        Assert.Equal(30, Turn(animator.Bone(HumanBone.LeftUpperArm)!), 0.5f);
        animator.Fire("Point");
        Run(0.5f);
        Assert.Equal(10, Nodding(animator), 0.5f);
        Assert.Equal(70, Turn(animator.Bone(HumanBone.LeftUpperArm)!), 0.5f);
        // Wave names no layer and takes the whole body, even from Point, which would last 2
        // seconds. Its clip has no track for the arm, so the arm goes to its rest at 0 and not to
        // the 30 of Hold.
        animator.Fire("Wave");
        Run(0.5f);
        Assert.Equal(90, Nodding(animator), 0.5f);
        Assert.Equal(0, Turn(animator.Bone(HumanBone.LeftUpperArm)!), 0.5f);
    }

    /// <summary>
    /// The way is given in the body's own space: 2 forward for a body that looks right is (2, 0, 0)
    /// in the world, and a quarter turn from right ends at backward. The steps must add up to that
    /// and the transform must arrive there too, although the updates go on for half a second after
    /// the trigger's end.
    /// </summary>
    [Fact]
    public void The_table_carries_the_root_by_exactly_its_way()
    {
        var animator = Body(Moving());
        animator.MovesRoot = true;
        animator.Transform.Forward = Vector3.Right;
        animator.Fire("Lunge");
        var sum = Vector3.Zero;
        for (var i = 0; i < 60; i++)
        {
            _host.Update();
            sum += animator.RootStep;
        }
        Near(new(2, 0, 0), sum);
        Near(new(2, 0, 0), animator.Transform.Position);
        Near(-Vector3.Forward, animator.Transform.Forward);
    }

    /// <summary>
    /// The cases are a goal within reach, the same goal at half weight, which leaves the hand
    /// midway between its old place and the goal, and a goal at 5, far beyond the arm.
    /// </summary>
    [Theory]
    [InlineData(1, 0.4f)]
    [InlineData(0.5f, 0.4f)]
    [InlineData(1, 5)]
    public void A_hand_reaches_its_goal_as_far_as_the_arm_is_long(float weight, float distance)
    {
        var animator = Body(Moving(), new ClipSet { { "Idle", Nod(0) }, { "Run", Nod(0) } });
        // Away from the origin and turned, so that mixing up local and world space would show.
        animator.Transform.Place = Place.Facing(new(3, 0, 2), Vector3.Right);
        Run(0.1f);
        var hand = animator.Bone(HumanBone.LeftHand)!;
        var before = hand.Position;
        var shoulder = animator.Bone(HumanBone.LeftUpperArm)!.Position;
        var goal = shoulder + new Vector3(1, 0.3f, 0.2f).Normalized * distance;
        animator.Goal(Limb.LeftHand) = new(Place.At(goal), weight, 0);
        Run(0.1f);

        var wanted = Vector3.Blend(before, goal, weight);
        // An arm that is too short stretches out straight towards the goal: at distance 5 the hand
        // ends 0.6 from the shoulder on the same line.
        if (distance > 0.6f)
            wanted = shoulder + (wanted - shoulder).Normalized * 0.6f;
        Near(wanted, hand.Position, 0.01f);
        // The elbow keeps its distance from the shoulder, so the arm bends and does not stretch.
        Assert.Equal(0.3f, Vector3.Distance(shoulder, animator.Bone(HumanBone.LeftLowerArm)!.Position), 3);
    }

    /// <summary>
    /// A goal 45 degrees to the side is met exactly. The second lies about 174 degrees from
    /// forward, and the head stops at 80.
    /// </summary>
    [Fact]
    public void The_head_looks_at_its_goal_but_not_behind()
    {
        var animator = Body(Moving(), new ClipSet { { "Idle", Nod(0) }, { "Run", Nod(0) } });
        var head = animator.Bone(HumanBone.Head)!;
        animator.Look = new(head.Position + new Vector3(1, 0, 1), 1);
        Run(0.1f);
        Near(new Vector3(1, 0, 1).Normalized, head.Forward);
        animator.Look.Point = head.Position + new Vector3(0.1f, 0, -1);
        Run(0.1f);
        Assert.Equal(80, Vector3.Angle(Vector3.Forward, head.Forward), 0.5f);
    }

    [Fact]
    public void Steady_frames_allocate_nothing()
    {
        var animator = Body(
            Moving(),
            new ClipSet
            {
                { "Idle", Nod(0) },
                { "Run", Nod(40) },
                { "Wave", Nod(90) },
            }
        );
        animator.Set("Speed", 0.5f);
        animator.Goal(Limb.LeftHand) = new(Place.Origin, 1, 1);
        // The blend, the goal of the hand and the wave all run once before counting, so that what
        // is made on first use does not count.
        Run(1);
        animator.Fire("Wave");
        Run(1);
        // Counted for this thread only, so tests on other threads do not disturb it. Step is
        // called directly to leave out what the rest of the host allocates.
        var before = GC.GetAllocatedBytesForCurrentThread();
        animator.Fire("Wave");
        for (var i = 0; i < 100; i++)
            animator.Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// A state that keeps step advances by the way the body has gone: one loop covers the Stride of
    /// 2, so 1 metre makes a progress of 0.5. When the body then stands still, the clip goes on by
    /// time, and 2 seconds of a clip of length 1 bring it to at most 2.5.
    /// </summary>
    [Fact]
    public void Steps_go_as_far_as_the_body_and_on_show_by_the_clock()
    {
        var animator = Body(
            new()
            {
                Layers =
                [
                    new()
                    {
                        Name = "Body",
                        States =
                        [
                            new()
                            {
                                Name = "Walk",
                                KeepsStep = true,
                                Clips = [new("Walk")],
                            },
                        ],
                    },
                ],
            },
            new ClipSet
            {
                {
                    "Walk",
                    new()
                    {
                        Length = 1,
                        Loops = true,
                        Motion = new Steps(),
                    }
                },
            }
        );
        for (var i = 0; i < 60; i++)
        {
            // The test moves the body itself, by 1/60 before each single update, so 60 rounds make
            // 1 metre.
            animator.Transform.Position += new Vector3(0, 0, 1 / 60f);
            Run(Frame);
        }
        Assert.Equal(0.5f, animator.State().Progress, 0.05f);
        Run(2);
        Assert.InRange(animator.State().Progress, 2, 2.5f);
    }

    /// <summary>
    /// A motion that leaves the pose as it is. Only its Stride matters here.
    /// </summary>
    private sealed class Steps : IMotion, ISkeletonMotion
    {
        public float Stride => 2;

        public ISkeletonMotion Fit(Skeleton skeleton) => this;

        public void Write(Pose pose, float time) { }
    }

    /// <summary>
    /// The entries name no clip: Wave and Point play the clips called like their triggers. A clip
    /// set may lack any of the clips named here; the test of Lunge runs with an empty one.
    /// </summary>
    private static AnimatorGraph Moving() =>
        new()
        {
            Layers =
            [
                new()
                {
                    Name = "Body",
                    States =
                    [
                        new()
                        {
                            Name = "Move",
                            BlendBy = ["Speed"],
                            Clips = [new("Idle"), new("Run", new(1, 0))],
                        },
                    ],
                },
                new()
                {
                    Name = "Arm",
                    Bones = [HumanBone.LeftUpperArm],
                    States = [new() { Name = "Hold", Clips = [new("Hold")] }],
                },
            ],
            Triggers = new Dictionary<string, IReadOnlyList<TriggerEntry>>
            {
                ["Wave"] = [new() { Seconds = 0.6f }],
                ["Point"] = [new() { Seconds = 2, Layer = "Arm" }],
                ["Lunge"] =
                [
                    new()
                    {
                        // From and Until below are equal, so the whole way and the turn fall on
                        // one moment and must not get lost between two frames.
                        Seconds = 0.5f,
                        Travel = new()
                        {
                            By = new(0, 0, 2),
                            Turn = 90,
                            From = 0.1f,
                            Until = 0.1f,
                        },
                    },
                ],
            },
        };

    /// <summary>
    /// Two bodies share graph, clips and skeleton and differ only in how they are moved: one a
    /// little at each update, the other in larger steps measured by a Stride. What is seen of them
    /// must agree at every update.
    /// </summary>
    [Fact]
    public void A_body_that_goes_in_strides_is_seen_to_go_and_nod_as_evenly_as_another()
    {
        // The head turns by 60 degrees in a second, 1 degree an update, so the tolerance of 0.2
        // below would reveal a nod that is a single update late.
        var nod = new AnimationClip
        {
            Length = 1,
            Loops = true,
            Tracks = [TurnTo("Hips/Head", 0) with { Curves = [Curve.Line(0, 0, 1, 60), Curve.Constant(0), Curve.Constant(0)] }],
        };
        var graph = new AnimatorGraph { Layers = [new() { Name = "Body", States = [new() { Name = "Nod", Clips = [new("Nod")] }] }] };
        var clips = new ClipSet { { "Nod", nod } };
        var (plain, striding) = (Body(graph, clips), Body(graph, clips));
        var stride = new Stride(striding.Transform);
        _host.Routines.Start(Go());

        for (var update = 0; update < 40; update++)
        {
            _host.Update();
            // The plain body's real position is held against the place at which the striding one
            // is shown, since the latter's real position moves in jumps.
            Near(plain.Bone(HumanBone.Head)!.Position, striding.Bone(HumanBone.Head)!.SeenPlace.Position);
            Assert.Equal(Nodding(plain), Nodding(striding), 0.2f);
        }

        Routine Go()
        {
            while (true)
            {
                yield return Wait.Frame;
                if (stride.IsOver)
                    stride.Begin(6);
                plain.Transform.Position += Vector3.Forward * 0.03f;
                // Updates scales the step to the time it stands for: with 6 it would be 0.18, as
                // much as the plain body goes in six passes.
                striding.Transform.Position += Vector3.Forward * (0.03f * stride.Updates);
            }
        }
    }

    /// <summary>
    /// The bones are built before the animator is added, so they are there when it joins the
    /// object. Without clips it gets an empty set, not null.
    /// </summary>
    private Animator Body(AnimatorGraph graph, ClipSource? clips = null)
    {
        var made = new SceneObject("Body");
        _skeleton.Build(made.Transform);
        return made.Add(
            new Animator
            {
                Graph = graph,
                Clips = clips ?? new ClipSet(),
                Skeleton = _skeleton,
            }
        );
    }

    private static AnimationClip Nod(float degrees) =>
        new()
        {
            Length = 1,
            Loops = true,
            Tracks = [TurnTo("Hips/Head", degrees)],
        };

    /// <summary>
    /// The track of the arm names the bone alone, that of the head its path from the hips. Both
    /// spellings must find their bone.
    /// </summary>
    private static AnimationClip Both(float degrees) =>
        new() { Length = 1, Tracks = [TurnTo("Hips/Head", degrees), TurnTo("LeftUpperArm", degrees)] };

    /// <summary>
    /// The three curves are the angles about x, y and z. Only x is used, so Turn can read the angle
    /// back.
    /// </summary>
    private static ClipTrack TurnTo(string path, float degrees) =>
        new()
        {
            Path = path,
            Property = "Turn",
            Curves = [Curve.Constant(degrees), Curve.Constant(0), Curve.Constant(0)],
        };

    private static float Nodding(Animator animator) => Turn(animator.Bone(HumanBone.Head)!);

    /// <summary>
    /// The angle from no rotation at all. It has no sign, so a turn to the other side would look
    /// the same.
    /// </summary>
    private static float Turn(Transform bone) => Quaternion.Angle(Quaternion.Identity, bone.LocalRotation);

    private void Run(float seconds)
    {
        // Rounded because the division may come out just below a whole number, and a bare cast
        // would then drop a frame.
        for (var i = 0; i < (int)MathF.Round(seconds / Frame); i++)
            _host.Update();
    }

    private static void Near(Vector3 expected, Vector3 actual, float within = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} is not {expected}.");
}
