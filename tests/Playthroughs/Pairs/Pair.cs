using Korrin.Missions;
using Xunit.Sdk;

namespace Korrin.Playthroughs.Pairs;

/// Combines a situation with an event that happens during it.
internal sealed record Pair(Moment Moment, Incident Incident)
{
    /// Seconds after which all consequences have appeared.
    private const float Aftermath = 10;
    private const float StepsWithin = 8;
    private const float FreeStep = 3;

    /// The time for a check and for a talk, in seconds, and a distance in metres.
    private const int Glance = 4;
    private const int LongestTalk = 20;
    private const float Beside = 4;

    /// The letter, which the hero carries until the end of the story.
    private static readonly WorldCollectableItemId OnTheWay = new("TheLetter");

    public override string ToString() => $"{Moment.Name}+{Incident.Name}";

    /// Returns all faults that are found afterwards, on the same day or the next.
    public List<string> Play(Evening play)
    {
        var doing = "";
        var faults = new List<string>();
        try
        {
            var before = Belongings.Of(play.Game.State);
            play.SendFirstHero();
            Do($"{Moment.Name} begins", Moment.Begin);
            Do(Incident.Name, Incident.Happen);
            Do("it goes on", _ => play.Wait(Aftermath));
            Do("the hero comes to rest", _ => play.ComeToRest());
            faults.AddRange(FindFaults(play));
            Do($"{Moment.Name} ends", Moment.End);
            Do("the job is given up", _ => play.GiveUpJob());
            Do("the hero goes home", GoHome);
            var now = Portrait.Of(play);
            var owned = Belongings.Of(play.Game.State);
            faults.AddRange(before.FindLost(owned, Moment.Costs));

            play.StartAnew();
            Do("the hero goes home after a new start", GoHome);
            faults.AddRange(Portrait.Compare(now, Portrait.Of(play)));
            faults.AddRange(owned.FindLost(Belongings.Of(play.Game.State)).Select(lost => $"{lost} after a new start"));
            faults.AddRange(FindFaults(play).Select(fault => $"{fault} after a new start"));
            if (Moment.IsOnce)
                return faults;
            play.SendFirstHero();
            Do($"{Moment.Name} begins anew", Moment.Begin);
            Do("the hero comes to rest again", _ => play.ComeToRest());
            Do($"{Moment.Name} ends again", Moment.End);
            Do("the job is given up again", _ => play.GiveUpJob());
        }
        catch (Exception error)
        {
            faults.Add($"While {doing}: {(error is XunitException ? error.Message : error)}");
        }
        return faults;

        void GoHome(Evening _)
        {
            if (Moment.HasNoWayHome)
                play.ComeToRest();
            else
                play.GoHome();
        }

        void Do(string what, Action<Evening> act)
        {
            doing = what;
            act(play);
            if (play.Game.Errors.Count == 0)
                return;
            faults.AddRange(play.Game.Errors.Distinct().Select(error => $"{error} (while {what})"));
            play.Game.Errors.Clear();
        }
    }

    private static IEnumerable<string> FindFaults(Evening play)
    {
        if (!CanWalk(play))
            yield return $"The hero can't walk: {Tell(play)}";
        // A sneaking hero cannot attack, and a running job may prescribe another hero.
        var isWorking = play.Get<ISideQuestService>().HasAcceptedMission();
        if (!(isWorking && play.Hero.HasAttribute(UnitAttributesUtility.DisableSkills)) && !CanStrike(play))
            yield return $"The hero can't strike: {Tell(play)}";
        if (!IsSeen(play))
            yield return $"{Scenes.Find<CameraRig>()?.Live?.SceneObject.Name} has the picture, and does not show the hero: {Tell(play)}";
        var isInRoom = Places.RoomAt(play.Courier.Position) is not null;
        if (isInRoom != Graphics.Air.Room is not null)
            yield return isInRoom ? "Below deck it is as light as in the street" : "The street has the light of a room";
        if (
            play.Get<IPetCollectionService>().ActiveCompanion is { } pet
            && !play.Hero.HasAttribute(UnitAttributesUtility.Mounted)
            && !play.Get<IPetPositionProviderStorage>().TryGetCompanionPet(pet.PetId, out _)
        )
            yield return $"{pet.PetId} came along, and is not there";
        if (isWorking)
            yield break;
        if (!CanMissionBegin(play))
            yield return $"No mission can begin: {Tell(play)}";
        var owned = play.Game.State.CharacterSet.Characters.Select(hero => hero.Id).ToHashSet();
        foreach (var member in play.Squad.Members.Where(member => !owned.Contains(member.CharacterId)))
            yield return $"{member.CharacterId} is in the squad, and nobody's";
        foreach (var (thing, state) in play.Get<IWorldCollectablesProgressService>().CollectedItems)
            if (state == WorldCollectableState.Equipped && thing != OnTheWay)
                yield return $"The hero carries {thing}, and nobody waits for it";
    }

    private static bool CanWalk(Evening play)
    {
        var start = play.Courier.Position;
        var isFree = false;
        for (var way = 0; way < StepsWithin && !isFree; way++)
        {
            var (sin, cos) = MathF.SinCos(way * 2.4f);
            play.Game.Player.Move(new(sin, cos));
            play.Wait(1);
            isFree = Vector3.Distance(start.Flat, play.Courier.Position.Flat) > FreeStep;
        }
        play.Game.Player.Move(Vector2.Zero);
        play.Wait(0.5f);
        return isFree;
    }

    private static bool CanMissionBegin(Evening play)
    {
        var hands = play.Get<IHeroHands>();
        for (var waited = 0; waited < Glance && !hands.AreFree; waited++)
            play.Wait(1);
        return hands.AreFree;
    }

    private static bool CanStrike(Evening play)
    {
        for (var i = 0; i < 6 * Evening.Second; i++)
        {
            // A hero who cannot attack in the air lands, which ends a race.
            if (i % 90 == 89 && play.Courier.IsFlying)
                play.Land();
            else if (i % 90 == 89)
                play.Game.Player.Press("Jump"); // off the wall
            if (i % 30 == 0)
                play.Game.Player.Press("Attack");
            play.Game.Update();
            if (play.Hero.CombatManager.ActiveSkills?.RunningSkill is not null)
                return true;
        }
        return false;
    }

    /// Whether the hero is visible through a camera that follows him. Any other camera must end soon, or with the talk that it shows.
    private static bool IsSeen(Evening play)
    {
        for (var heard = 0; heard < LongestTalk && play.Hero.HasAttribute(UnitAttributesUtility.Talking); heard++)
            play.Wait(1);
        var rig = Scenes.Find<CameraRig>()!;
        for (var waited = 0; waited < Glance; waited++)
        {
            var hero = play.Hero.Body.ColliderCenter;
            if (
                rig.Live is { Follow: { IsAlive: true } followed }
                && Vector3.Distance(followed.Position, hero) < Beside
                && rig.Camera.ToView(hero) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }
            )
                return true;
            play.Wait(1);
        }
        return false;
    }

    private static string Tell(Evening play) =>
        $"{play.Hero.Stats.Preset.Id} at {play.Courier.Position:0.0} by {play.Hero.Movement.CurrentMoveTactic}, {string.Join(' ', play.Hero.State.Attributes.Attributes)}, hands free {play.Get<IPlayerInputActivator>().IsActivePlayerInput}, led by others {play.Hero.State.DisableMovementInput}";
}
