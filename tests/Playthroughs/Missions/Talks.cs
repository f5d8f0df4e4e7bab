using Korrin.Missions;
using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// The speaker in a conversation is always visible, also beside the broadest hero.
public sealed class Talks
{
    /// Metres from the middle of that hero to his elbow.
    private const float Elbow = 0.9f;

    /// Metres from which the hero comes, and a distance at which he already stands in the group.
    private const float Far = 4;
    private const float Close = 1;

    [Fact]
    public void Nobody_speaks_from_behind_the_hero()
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        // The story's own mission would use the same people, so it is removed.
        Interruptions.Wait(game, game.Services.Get<IMainQuestService>().ClearAndDestroyAsync(true, MissionClearReason.Restart, default));
        new Situation { Hero = "Vezi" }.Arrange();
        game.Update(30);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var camera = game.Services.Get<ICameraLockService>();
        var faults = new List<string>();
        var seen = 0;
        foreach (var mission in Assets.All<MissionConfig>())
        foreach (var (stage, config) in mission.Stages.Index())
        {
            if (config is not DialogStageConfig { IsFromAfar: false, Lines: [{ Shows: null }, ..] } talk)
                continue;
            if (stage > 0 && mission.Stages[stage - 1] is TeleportPlayerStageConfig)
                continue; // nobody comes there from any side
            var speakers = talk.Lines.Select(line => line.At).OfType<PositionId>().Distinct().ToArray();
            var places = speakers.Select(at => mission.Get(at).Position).ToArray();
            for (var side = 0; side < 360 && places.Length > 0; side += 45)
            {
                var start = places[0] + Vector3.Forward.Turned(side) * (side % 90 == 0 ? Far : Close);
                if (Navigation.TryFindPoint(start, 1, Areas.All, out start))
                    Listen(mission, stage, side, start, speakers);
            }
        }
        Assert.NoErrors(faults);
        Assert.True(seen > 100, $"Only {seen} speakers were looked at.");

        void Listen(MissionConfig mission, int stage, int side, Vector3 start, PositionId[] speakers)
        {
            hero.Body.Transform.Position = start + Vector3.Up * 0.1f;
            game.Update(20);
            using var end = new CancellationTokenSource();
            var running = Interruptions.Wait(
                game,
                game.Services.Get<IMissionFactory>().CreateAndPrepareAsync(GameplayActivityType.MainQuests, mission, stage, default)
            );
            running.StartAsync(end.Token).Forget();
            for (var i = 0; i < 200 && !camera.IsLocked; i++)
                game.Update();
            game.Update(90); // until the camera is there
            var eye = Graphics.MainCamera!.Transform.Position;
            var near = (hero.Body.Position - eye).Flat;
            foreach (var far in speakers.Select(at => (Find(mission, at) - eye).Flat).Where(_ => camera.IsLocked))
            {
                seen++;
                var gap = MathF.Abs(float.AngleBetween(far.Heading, near.Heading)) - float.Degrees(Elbow / near.Length());
                if (near.Length() < far.Length() && gap < 0)
                    faults.Add($"{mission.Path}, stage {stage}, from {side}°: a speaker stands {-gap:0}° behind the hero");
            }
            end.Cancel();
            game.Update();
            Interruptions.Wait(game, running.ClearAndDestroyAsync(true, MissionClearReason.Restart, default));
            game.Update(2);
        }
    }

    /// Finds a speaker, who may have moved a few steps away from the given place.
    private static Vector3 Find(MissionConfig mission, PositionId speaker)
    {
        var place = mission.Get(speaker).Position;
        return Scenes
            .FindAll<Figure>()
            .Where(figure => Path.GetFileName(figure.Costume.Path) == Path.GetFileName(speaker.ToString()))
            .Select(figure => figure.Transform.Position)
            .Where(at => Vector3.Distance(at, place) < 20)
            .DefaultIfEmpty(place)
            .MinBy(at => Vector3.Distance(at, place));
    }
}
