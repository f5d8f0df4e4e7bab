using Art.City;
using Engine.Desktop;
using Korrin.Missions;
using Korrin.ProvingGround;
using Korrin.Scenarios;
using Korrin.UI;
using District = Art.City.District;

namespace Korrin.Showroom;

/// Random moments of ordinary play: which hero, where, at which hour, and what he does. The same number gives the same moments.
internal static class Moments
{
    private enum Deed
    {
        Stands,
        Walks,
        Travels,
        TakesAWall,
        Fights,
        Talks,
    }

    private sealed record Moment(CharacterId Hero, Spot Spot, float Hour, Deed Deed, float Seconds, float Heading, int Person);

    /// Our estimate of how an hour of free play is divided, in minutes.
    private static readonly (Deed Deed, int Minutes)[] Shares =
    [
        (Deed.Travels, 24),
        (Deed.Fights, 15),
        (Deed.Walks, 9),
        (Deed.TakesAWall, 5),
        (Deed.Stands, 3),
        (Deed.Talks, 4),
    ];

    /// People who talk to the hero, besides those who give jobs and favours.
    private static readonly string[] Talkers = ["Pim", "BoardGame"];

    /// The starting height in metres for travelling, and the distance within which a wall is searched.
    private const float Height = 32;
    private const float WallNear = 60;

    /// The wanted length of a free way in metres. If there is no long one, the next shorter length is tried.
    private static readonly float[] FreeWays = [70, 25, 10];

    /// How many seconds ahead the player notices a wall, the least distance in metres for that, and the seconds between two checks.
    private const float Foresight = 0.8f;
    private const float Closest = 5;
    private const float Resolve = 0.3f;

    /// Seconds for preparing a leap, and seconds between two leaps.
    private const float Breath = 0.9f;
    private const float Leap = 2.4f;

    /// Seconds until the camera looks in the hero's direction.
    private const float Settling = 1.5f;

    /// The most seconds until the hero has landed.
    private const float Landing = 3;

    /// The pause in milliseconds after each update. Bodies, faces and streets are made on other threads, as for a player.
    private const int Pace = 12;

    /// Seconds until the message about a new hero is over.
    private const float Arriving = 3;

    /// Seconds of walking before the hero stands, and seconds for which the hero pushes against an obstacle.
    private const float LastSteps = 0.35f;
    private const float Stubborn = 0.9f;

    /// Metres ahead, and metres up, that count as progress.
    private const float Headway = 1.5f;
    private const float Storey = 4;

    /// The least duration of a conversation in seconds.
    private const float ShortestTalk = 1.9f;

    /// Seconds by which the last moment may be extended in windows and conversations.
    private const float LongestEnd = 12;

    private static readonly Dictionary<District, string[]> Gangs = new()
    {
        [District.Business] = ["Clerk", "Clerk", "Stapler"],
        [District.Chinatown] = ["Steward", "Steward", "Lampman"],
        [District.Summer] = ["Juggler", "Understudy", "Perfumer"],
        [District.SandIsland] = ["Digger", "Digger", "Hopper"],
        [District.WizardsVillage] = ["Steward", "Clerk", "Clerk"],
    };

    private static bool _isHeld;

    private static Container Services => Scenes.Services;
    private static IUnit Hero => Services.Get<IPlayerProvider>().Unit!;

    private static bool IsWallAhead =>
        Hero.State.IsWallRunning
        || Hero.State.IsClimbing
        || Physics.Cast(new(Hero.Body.ColliderCenter, Hero.Body.Forward), WallNear / 10, Hero.Movement.Settings.NotFlyableLayer, out _);

    public static void Save(EngineHost engine, DesktopRenderer renderer, ScriptedInput player, Options options)
    {
        Film.Begin(engine, player, options);
        // A fixed quality, as if the player had chosen it. Otherwise the game would adapt it to this machine all the time.
        Services.Get<IPerformanceService>().ChooseQualityLevel(LevelFor(options.Quality ?? GraphicsQuality.Best));
        var lot = new Random(options.Moments[0]);
        var errands = new Errands(player);
        for (var i = 0; i < options.Frames; i++)
        {
            var moment = Draw(lot);
            if (options.Moments.Count > 1 && !options.Moments.Skip(1).Contains(i))
                continue;
            Finish(engine, player, errands);
            var way = Begin(engine, player, moment);
            Play(engine, player, errands, moment, way);
            var (calls, triangles) = DrawSteady(engine, renderer);
            var file = Path.ChangeExtension(options.Picture!, $"{i:00}.png");
            renderer.SavePicture(file);
            Console.WriteLine(
                $"{file}: {moment.Hero} {moment.Deed} at {PlaceOf(moment)}, {moment.Hour:0.0} h, after {moment.Seconds:0.0} s; "
                    + $"{calls} draw calls, {triangles / 1000} thousand triangles; {Film.Tell(Hero)}"
            );
        }
    }

    /// Plays one moment. If the screen is dark at its end, it continues until the world is visible again.
    private static void Play(EngineHost engine, ScriptedInput player, Errands errands, Moment moment, Vector3 way)
    {
        var (end, stuck, reached, looks) = (moment.Seconds, 0f, Hero.Body.Position, 0f);
        for (var time = 0f; time < end && time < moment.Seconds + LongestEnd; time += Clock.RealDelta)
        {
            Update(engine);
            if (Scenes.Services.Get<IFadePopupService>().IsShown)
                end = MathF.Max(end, time + Settling);
            if (moment.Deed is Deed.Walks or Deed.Travels or Deed.TakesAWall)
            {
                var gone = Hero.Body.Position - reached;
                stuck += Clock.RealDelta;
                if (gone.Flat.Length() > Headway || MathF.Abs(gone.Y) > Storey)
                    (stuck, reached) = (0, Hero.Body.Position);
                if (stuck > Stubborn && Hero.State.IsOnGround)
                {
                    // A hero who cannot get up a wall, or past an obstacle, changes direction.
                    (way, stuck) = (FindWay(way.Turned(90)), 0);
                    if (moment.Deed == Deed.TakesAWall)
                        moment = moment with { Deed = Deed.Walks };
                }
                else if (moment.Deed != Deed.TakesAWall && time >= looks)
                {
                    looks = time + Resolve;
                    if (!IsFree(way, MathF.Max(Closest, Hero.Body.Velocity.Flat.Length() * Foresight)))
                        way = FindWay(way);
                }
                Stroll.Face(player, way);
                errands.Push(way);
            }
            GoOn(player, errands, moment, time);
        }
    }

    private static void LetGo(ScriptedInput player)
    {
        _isHeld = false;
        player.ReleaseAll();
        player.Move(Vector2.Zero);
    }

    private static QualityLevel LevelFor(GraphicsQuality quality) =>
        (QualityLevel)Math.Min(GraphicsQuality.Levels.ToList().IndexOf(quality) - 1, (int)QualityLevel.High);

    /// Draws until all shadow maps are updated for this place, and returns the highest cost of a picture. The first picture is left out,
    /// because players never jump through the city like this.
    private static (int Calls, int Triangles) DrawSteady(EngineHost engine, DesktopRenderer renderer)
    {
        const int ShadowMaps = 3;
        var most = (Calls: 0, Triangles: 0);
        engine.Draw();
        for (var i = 1; i < ShadowMaps; i++)
        {
            engine.Draw();
            most = (Math.Max(most.Calls, renderer.DrawCalls), Math.Max(most.Triangles, renderer.Triangles));
        }
        return most;
    }

    private static void Update(EngineHost engine)
    {
        engine.Update();
        Thread.Sleep(Pace);
    }

    private static Moment Draw(Random lot)
    {
        var heroes = Services.Get<ICharacterProvider>().GetAll();
        var spots = Spots.All.Where(spot => spot.Ground.Origin.Y > BelowDeck.Floor / 2).ToArray();
        var minutes = Shares.SelectMany(share => Enumerable.Repeat(share.Deed, share.Minutes)).ToArray();
        return new(
            heroes[lot.Next(heroes.Count)].Id,
            spots[lot.Next(spots.Length)],
            lot.NextSingle() * 24,
            minutes[lot.Next(minutes.Length)],
            2 + lot.NextSingle() * 5,
            lot.NextSingle() * 360,
            lot.Next()
        );
    }

    /// Releases all buttons, removes the enemies and closes all windows.
    private static void Finish(EngineHost engine, ScriptedInput player, Errands errands)
    {
        LetGo(player);
        Direction.SendHome();
        // A talk that came to its end might carry the story on.
        foreach (var giver in Givers)
            if (giver.Transform.SceneObject.Get<InteractableController>() is { IsInUse: true } talk)
                talk.Reset();
        var views = Services.Get<IViewNavigationTrackingService>();
        for (var time = 0f; time < LongestEnd && (time < 1 || !views.IsCurrentViewBattleScreen); time += Clock.RealDelta)
        {
            Update(engine);
            errands.Attend(Services);
        }
    }

    /// Places the hero, and returns the direction that he faces.
    private static Vector3 Begin(EngineHost engine, ScriptedInput player, Moment moment)
    {
        var situation = new Situation { At = moment.Spot.Id, Hour = moment.Hour };
        situation.Arrange();
        for (var time = 0f; time < Landing && !Hero.State.IsOnGround; time += Clock.RealDelta)
            engine.Update(); // a hero who takes over in the air would fly on
        situation = situation with { Hero = moment.Hero.ToString() };
        situation.Arrange();
        engine.UpdateUntil(() => Services.Get<IPlayerProvider>().Unit is { IsActive: true }, 5);
        for (var time = 0f; time < Arriving; time += Clock.RealDelta)
            engine.Update();
        var way = Vector3.Forward.Turned(moment.Heading);
        switch (moment.Deed)
        {
            case Deed.Walks or Deed.Travels:
                way = FindWay(way);
                break;
            case Deed.TakesAWall:
                way = FindWall(way);
                break;
            case Deed.Talks:
                way = FindTalk(moment);
                break;
            case Deed.Fights:
                (situation with { Hero = null, At = "", Hour = null, Foes = Gangs[moment.Spot.District] }).Arrange();
                break;
        }
        Hero.Body.Transform.Rotation = Quaternion.Look(way);
        for (var time = 0f; time < Settling; time += Clock.RealDelta)
        {
            Stroll.Face(player, way);
            Update(engine);
        }
        // Heroes who leap or only run begin on the ground.
        if (moment.Deed == Deed.Travels && !Leaps(moment) && moment.Hero.ToString() != "Ruvizuri")
            Hero.Body.Transform.Position += Vector3.Up * Height;
        engine.Draw(); // only a picture tells the air whether this is within the storm
        return way;
    }

    private static void GoOn(ScriptedInput player, Errands errands, Moment moment, float time)
    {
        switch (moment.Deed)
        {
            case Deed.Stands:
                player.Move(time < LastSteps ? Vector2.UnitY : Vector2.Zero);
                break;
            case Deed.Travels:
                Travel(player, moment, time);
                break;
            case Deed.TakesAWall:
                if (Clock.Frame % 40 == 0 && IsWallAhead)
                    player.Press("Jump");
                break;
            case Deed.Fights:
                errands.Fight(Services, Hero);
                break;
            case Deed.Talks when time > moment.Seconds - ShortestTalk && time <= moment.Seconds - ShortestTalk + Clock.RealDelta:
                player.Press("Interaction");
                break;
        }
    }

    private static bool Leaps(Moment moment) => moment.Hero.ToString() is "Vezi" or "Ruror";

    /// Each hero travels in his own way: with leaps, thrusters, threads, or a glider.
    private static void Travel(ScriptedInput player, Moment moment, float time)
    {
        var (button, holds) = moment.Hero.ToString() switch
        {
            _ when Leaps(moment) => ("Jump", time % Leap < Breath),
            "RidiVir" or "WizardBoy" => ("Jump", time > Resolve),
            "Zidavo" => ("WebSwing", new ThreadSense(Hero).WantsThread(_isHeld)),
            _ => ("WebSwing", time > Resolve && !(_isHeld && Hero.State.IsOnGround && time % Leap < Resolve)),
        };
        if (holds && !_isHeld)
            player.Hold(button);
        else if (_isHeld && !holds)
            player.Release(button);
        _isHeld = holds;
    }

    /// The free direction nearest to the wanted one, because players don't run into shop windows or into the bay on purpose.
    private static Vector3 FindWay(Vector3 wanted)
    {
        foreach (var metres in FreeWays)
            for (var angle = 0; angle <= 180; angle += 15)
                foreach (var way in (ReadOnlySpan<Vector3>)[wanted.Turned(angle), wanted.Turned(-angle)])
                    if (IsFree(way, metres))
                        return way;
        return wanted;
    }

    private static bool IsFree(Vector3 way, float metres)
    {
        return !Physics.Cast(new(Hero.Body.ColliderCenter, way), metres, Hero.Movement.Settings.NotFlyableLayer, out _)
            && IsLand(Hero.Body.Position + way * metres / 2)
            && IsLand(Hero.Body.Position + way * metres);

        static bool IsLand(Vector3 at) =>
            Ground.TryFind(at, Height, Height * 4, out var below) && below.Collider!.SceneObject.Name != nameof(Matter.Seabed);
    }

    private static IQuestGiver[] Givers =>
        [.. Services.Get<IQuestGiverProvider>().QuestGiverSet.Where(giver => giver.MissionChainId is not null)];

    private static string PlaceOf(Moment moment) =>
        moment.Deed != Deed.Talks
            ? moment.Spot.Id
            : Givers.Select(giver => $"{giver.Id}").Concat(Talkers).ElementAt(moment.Person % (Givers.Length + Talkers.Length));

    /// Places the hero in front of a person who can talk, and returns the direction. A job or favour is offered at any stage of the story,
    /// and has no consequences, so that the next moment is free again.
    private static Vector3 FindTalk(Moment moment)
    {
        var name = PlaceOf(moment);
        var giver = Array.Find(Givers, giver => $"{giver.Id}" == name);
        if (giver is not null)
            Offer(giver, moment.Person / (Givers.Length + Talkers.Length));
        var person = giver?.Transform ?? Scenes.FindAll<StandsAt>().First(thing => thing.SceneObject.Name == name).Transform;
        var side = person.Forward.Turned(moment.Heading / 2 - 90);
        new Situation { At = FormattableString.Invariant($"{person.Position.X},{person.Position.Y},{person.Position.Z}") }.Arrange(); // opens the district
        Hero.Body.Transform.Position = person.Position + side * (giver is null ? 2.6f : 1.8f) + Vector3.Up * 0.3f;
        return -side;
    }

    private static void Offer(IQuestGiver giver, int number)
    {
        var talks = (
            from offer in Services.Get<IQuestGiverDatabase>().Interactions
            from trigger in offer.ActionConfigs.OfType<TriggerMissionChainActionConfig>()
            where giver.MissionChainId == trigger.ChainId
            select (offer, trigger)
        ).ToArray();
        var talk = talks[number % talks.Length];
        giver.SetInteractions(
            (DistanceInteractableConditionConfig)talk.offer.InteractionConfig with
            {
                Condition = null,
            },
            [.. talk.offer.ActionConfigs.Except([talk.trigger])]
        );
    }

    /// Places the hero in front of the nearest wall, and returns the direction.
    private static Vector3 FindWall(Vector3 way)
    {
        for (var angle = 0; angle < 360; angle += 30)
        {
            var look = new Ray(Hero.Body.ColliderCenter + Vector3.Up * 3, way.Turned(angle));
            if (!Physics.Cast(look, WallNear, Hero.Movement.Settings.NotFlyableLayer, out var wall) || MathF.Abs(wall.Normal.Y) > 0.1f)
                continue;
            Hero.Body.Transform.Position = wall.Point - look.Direction * 4 - Vector3.Up * 2.5f;
            return look.Direction;
        }
        return FindWay(way);
    }
}
