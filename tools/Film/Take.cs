namespace Korrin.Film;

/// Who plays, and where.
internal sealed class Take(IReadOnlyDictionary<string, string> options)
{
    public void Prepare(Func<string, string, float[]> numbers)
    {
        if (options.TryGetValue("--hero", out var hero))
        {
            var squad = Scenes.Services.Get<IHeroesSquadService>();
            if (squad.Members.All(member => member.CharacterId != new CharacterId(hero))) squad.TryAddTemporaryMember(new(hero));
            squad.TrySelectMember(new(hero));
        }
        if (!options.ContainsKey("--at")) return;
        var at = numbers("--at", "");
        var heading = numbers("--towards", "0")[0];
        var place = new Place(new(at[0], at[1], at[2]), Quaternion.Angles(0, heading, 0));
        Scenes.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Place = place;
        Scenes.Services.Get<ICameraTurner>().TurnCameraAsync(place.Position, place.Rotation * Vector3.Forward).Forget();
    }

    /// What pictures do not show.
    public static void Tell(float passed)
    {
        var hero = Scenes.Services.Get<IPlayerProvider>().Unit!;
        var camera = Scenes.Services.Get<ICameraManager>();
        var eye = camera.MainCamera!;
        Console.WriteLine(FormattableString.Invariant(
            $"{passed:0.00} hero {hero.Body.Position:0.0} {hero.Body.Velocity.Length():0.0} m/s, camera {Vector3.Distance(eye.Transform.Position, hero.Body.Position):0.0} m, view {eye.FieldOfView:0}, turn {camera.PlayerCamera!.AxisRotations:0.00}, {string.Join(' ', hero.State.Attributes.Attributes)}"));
    }
}
