using Engine.Desktop;
using Korrin.Missions;
using Korrin.Scenarios;
using Korrin.UI;
using Korrin.Visuals;
using Bone = Art.Cast.Bone;

namespace Korrin.Showroom;

/// Checks whether speakers are visible: in the conversations of missions and of people who give jobs, each started from many sides. Each
/// line is drawn twice, with the speaker and without. The pixels that differ at head and chest are visible.
internal sealed class Talks(EngineHost engine, DesktopRenderer renderer, ScriptedInput player, Options options)
{
    /// Metres from which the hero comes to people, in turn, and the distance for things.
    private static readonly float[] Ways = [2.2f, 4, 7, 1];
    private const float Reach = 1.2f;

    /// Seconds until a camera has reached its place, and the most seconds until a conversation begins.
    private const float Blend = 1.2f;
    private const float LongestStart = 8;

    /// Metres around a place within which its speaker is found.
    private const float Stands = 1.5f;

    /// The least visible shares of head and chest, and the least height of a head as a share of the picture's.
    private const float LeastHead = 0.6f;
    private const float LeastChest = 0.35f;
    private const float LeastSize = 0.022f;

    /// Degrees by which a speaker may be turned away from the camera: beyond, it sees no face.
    private const float LargestTurn = 110;

    /// Measures of a usual body, in metres: half the width of head and chest, the distance from the start of the head to its middle, and
    /// the height of that start.
    private const float Head = 0.11f;
    private const float Chest = 0.13f;
    private const float Face = 0.12f;
    private const float Neck = 1.5f;

    /// The least change of a pixel's colour that shows that a speaker was there.
    private const int Difference = 18;

    private int _lines;
    private int _hidden;

    private static Container Services => Scenes.Services;
    private static IUnit Hero => Services.Get<IPlayerProvider>().Unit!;
    private static WorldSpeechBubbleViewModel? Told =>
        Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).Bubbles.FirstOrDefault(bubble => bubble.IsTold);

    public void Save()
    {
        foreach (var mission in options.Talks.Split(',').Where(mission => mission is not ("all" or "People")))
            if (!Assets.List("Missions").Any(path => path.Contains(mission)))
                throw new UnknownNameException("mission", mission, Assets.List("Missions").Select(path => path["Missions/".Length..]));
        Film.Begin(engine, player, options);
        PassUntil(() => !Services.Get<ICutsceneManager>().IsPlaying && Hero.IsActive, "Interaction");
        // The story's own mission would use the same people, so it is removed.
        Finish(Services.Get<IMainQuestService>().ClearAndDestroyAsync(true, MissionClearReason.Restart, default));
        foreach (var mission in Assets.All<MissionConfig>().Where(mission => IsAskedFor(mission.Path)).OrderBy(mission => mission.Path))
            for (var stage = 0; stage < mission.Stages.Count; stage++)
            {
                SpokenLine[] lines =
                [
                    .. mission
                        .Stages.Skip(stage)
                        .TakeWhile(next => next is DialogStageConfig)
                        .Cast<DialogStageConfig>()
                        .SelectMany(talk => talk.Lines),
                ];
                if (lines.Length > 0 && (stage == 0 || mission.Stages[stage - 1] is not DialogStageConfig))
                    Visit(mission, stage, lines);
            }
        if (IsAskedFor("People"))
            MeetPeople();
        Console.WriteLine($"{_lines} lines, {_hidden} of them by somebody who is not well seen");
    }

    private bool IsAskedFor(string path) => options.Talks == "all" || options.Talks.Split(',').Any(path.Contains);

    private void Visit(MissionConfig mission, int stage, SpokenLine[] lines)
    {
        var name = $"{Path.GetFileName(mission.Path)}-{stage}";
        // If the previous stage sets the hero down, he starts there. Otherwise he may come from anywhere.
        if (stage > 0 && mission.Stages[stage - 1] is TeleportPlayerStageConfig { TargetPositionId: var end })
            Listen(mission, stage, lines, $"{name}-set", mission.Get(end).Position);
        else if (lines.Select(line => line.At).FirstOrDefault(at => at is not null) is { } speaker)
            for (var i = 0; i < options.Frames; i++)
                ComeFrom(mission.Get(speaker).Position, 360 * i / options.Frames, Ways[i % Ways.Length]);
        else if (mission.Stages.Take(stage + 1).Select(one => one.EndsAt).LastOrDefault(at => !at.IsNone()) is { } place)
            ComeFrom(mission.Get(place).Position, 0, Reach);

        void ComeFrom(Vector3 middle, int side, float distance)
        {
            if (Navigation.TryFindPoint(middle + Vector3.Forward.Turned(side) * distance, 1, Areas.All, out var start))
                Listen(mission, stage, lines, $"{name}-{side:000}", start);
        }
    }

    private void Listen(MissionConfig mission, int stage, SpokenLine[] lines, string name, Vector3 start)
    {
        GoTo(start);
        using var end = new CancellationTokenSource();
        var run = Services.Get<IMissionFactory>().CreateAndPrepareAsync(GameplayActivityType.MainQuests, mission, stage, default);
        Finish(run);
        var friends = lines.Select(line => line.At).OfType<PositionId>().Distinct().Where(at => !IsSomebodyAt(mission.Get(at).Position));
        new Situation { Friends = [.. friends.Select(at => Path.GetFileName($"{at}")).Where(IsFriend)] }.Arrange();
        AwaitBodies();
        run.Result.StartAsync(end.Token).Forget();
        for (var i = 0; i < lines.Length; i++)
            Hear($"{name}-{i}", lines[i], isLast: i == lines.Length - 1);
        end.Cancel();
        Pass(0.1f);
        Finish(run.Result.ClearAndDestroyAsync(true, MissionClearReason.Restart, default));
        Services.Get<ICompanionsManager>().DestroyAll();
        Pass(0.1f);
    }

    private static bool IsSomebodyAt(Vector3 place) =>
        Scenes.FindAll<Figure>().Exists(figure => Vector3.Distance(figure.Transform.Position, place) < Stands);

    /// Whether the speaker is a companion of the hero.
    private bool IsFriend(string name) => File.Exists(Path.Combine(options.Assets, "Units", "Companions", name + ".json"));

    /// Starts the usual conversation with everybody who gives jobs.
    private void MeetPeople()
    {
        foreach (var giver in Services.Get<IQuestGiverProvider>().QuestGiverSet)
            for (var i = 0; i < options.Frames; i++)
            {
                var side = 360 * i / options.Frames;
                if (
                    !Navigation.TryFindPoint(
                        giver.Transform.Position + Vector3.Forward.Turned(side) * Ways[0],
                        0.5f,
                        Areas.All,
                        out var start
                    )
                )
                    continue;
                GoTo(start);
                AwaitBodies();
                var talk = Services.Get<IConversationService>().ShowConversation(new("TheLetter"), giver.Transform);
                PassUntil(() => Services.Get<IConversationProvider>().CurrentConversationId is not null);
                Pass(Blend);
                Judge($"{giver.Id}-{side:000}-0", giver.Transform);
                Judge($"{giver.Id}-{side:000}-1", Hero.Body.Transform);
                Finish(talk);
            }
    }

    private void Hear(string name, SpokenLine line, bool isLast)
    {
        if (!PassUntil(() => Told is not null))
        {
            Console.WriteLine($"       {name}: nobody speaks");
            return;
        }
        var told = Told!;
        Pass(Blend);
        if (Told == told)
            Judge(name, told.TargetTransform.Value!, line);
        if (!isLast)
            PassUntil(() => Told != told, "Interaction");
    }

    private void Judge(string name, Transform speaker, SpokenLine? line = null)
    {
        if (speaker.FindAll<Figure>(In.AllChildren).FirstOrDefault(figure => figure.HeadHeight > 0) is not { } body)
        {
            Console.WriteLine($"       {name}: a voice");
            return;
        }
        var file = Path.Combine(Path.GetDirectoryName(options.Picture!)!, name + ".png");
        engine.Draw();
        renderer.SavePicture(file);
        var with = renderer.ReadPicture();
        var parts = body.FindAll<MeshRenderer>(In.AllChildren).Select(part => (Part: part, part.Materials)).ToArray();
        foreach (var (part, _) in parts)
            part.Materials = [];
        engine.Draw();
        var without = renderer.ReadPicture();
        foreach (var (part, materials) in parts)
            part.Materials = materials;

        var scale = body.UprightHeadHeight / Neck;
        var face = body.Bone(Bone.Head)!.Position + Vector3.Up * Face * scale;
        var (head, size) = Compare(with, without.Pixels, face, Head * scale);
        var (chest, _) = Compare(with, without.Pixels, body.Bone(Bone.Chest)!.Position, Chest * scale);
        // If a line shows a thing, the camera may be far from the speaker.
        var isAway = line?.Shows is not null && Graphics.MainCamera!.ToView(face) is not { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };
        var turn = Vector3.Angle(body.Transform.Forward.Flat, (Graphics.MainCamera!.Transform.Position - face).Flat);
        var isSeen = isAway || head >= LeastHead && chest >= LeastChest && size >= LeastSize && turn <= LargestTurn;
        _lines++;
        _hidden += isSeen ? 0 : 1;
        var who = speaker == Hero.Body.Transform ? "the hero" : Path.GetFileName(body.Costume.Path);
        Console.WriteLine(
            $"{(isAway ? "away  " : isSeen ? "seen  " : "HIDDEN")} {file}: {who}, head {head:0.00}, chest {chest:0.00}, size {size:0.000}, turned {turn:0}, the hero at {Hero.Body.Position:0.0}"
        );
    }

    /// The visible share of a ball, and its size as a share of the picture's height.
    private static (float Seen, float Size) Compare(
        (int Width, int Height, byte[] Pixels) with,
        byte[] without,
        Vector3 middle,
        float radius
    )
    {
        var camera = Graphics.MainCamera!;
        var at = camera.ToView(middle);
        if (at.Z <= 0)
            return (0, 0);
        var place = new Vector2(at.X * with.Width, at.Y * with.Height);
        var reach = MathF.Abs(camera.ToView(middle + camera.Transform.Up * radius).Y - at.Y) * with.Height;
        var (all, seen) = (0, 0);
        for (var y = (int)(place.Y - reach); y <= place.Y + reach; y++)
        for (var x = (int)(place.X - reach); x <= place.X + reach; x++)
        {
            if (Vector2.Distance(new(x, y), place) > reach)
                continue;
            all++;
            if (x >= 0 && y >= 0 && x < with.Width && y < with.Height && Differs((y * with.Width + x) * 4))
                seen++;
        }
        return (all == 0 ? 0 : (float)seen / all, 2 * reach / with.Height);

        bool Differs(int point) =>
            Math.Abs(with.Pixels[point] - without[point])
                + Math.Abs(with.Pixels[point + 1] - without[point + 1])
                + Math.Abs(with.Pixels[point + 2] - without[point + 2])
            > Difference;
    }

    private void GoTo(Vector3 place)
    {
        new Situation { At = FormattableString.Invariant($"{place.X},{place.Y},{place.Z}") }.Arrange(); // opens the district
        Hero.Body.Transform.Position = place + Vector3.Up * 0.1f;
        Pass(0.4f);
    }

    /// Waits until all figures nearby have bodies, which are made in the background.
    private void AwaitBodies()
    {
        const float Near = 12;
        const int MostWaits = 200;
        Update();
        for (var i = 0; i < MostWaits && Scenes.FindAll<Figure>().Exists(IsAwaited); i++)
        {
            Thread.Sleep(10);
            Update();
        }

        static bool IsAwaited(Figure figure) => !figure.IsShown && Vector3.Distance(figure.Transform.Position, Hero.Body.Position) < Near;
    }

    private void Finish(Task task) => PassUntil(() => task.IsCompleted);

    private void Pass(float seconds)
    {
        for (var time = 0f; time < seconds; time += Clock.RealDelta)
            Update();
    }

    /// Runs the game until the condition holds, and presses a button meanwhile. Returns false if it takes too long.
    private bool PassUntil(Func<bool> isDone, string button = "")
    {
        for (var time = 0f; !isDone(); time += Clock.RealDelta)
        {
            if (time > LongestStart)
                return false;
            if (button != "" && Clock.Frame % 15 == 0)
                player.Press(button);
            Update();
        }
        return true;
    }

    private void Update()
    {
        if (options.Quality is { } quality)
            Graphics.Quality = quality; // set again, because the game has chosen its own
        if (Clock.Frame % 60 == 0)
            Direction.SendHome();
        engine.Update();
    }
}
