using Engine.UI;
using Korrin.Missions;

namespace Korrin.Showroom;

/// Runs to every mark, uses what is there, draws what is to be drawn: whoever films a mission need not play it.
internal sealed class Errands(ScriptedInput player)
{
    private readonly Route _route = new();
    private Vector3 _before;
    private float _aside;
    private int _frame, _drawn;

    public void Update()
    {
        var services = Scenes.Services;
        _frame++;
        if (_frame % 30 == 0 && services.Get<IInteractableButtonsService>().ActiveButtons.Count > 0) player.Press("Interaction");
        if (Scenes.Find<ShapeTraceView>() is { } knot) Draw(knot);
        else if (_drawn > 0)
        {
            player.Release(Key.MouseLeft);
            _drawn = 0;
        }
        var mark = services.Get<IPointsOfInterestStorage>().GetAll().OfType<AbstractMissionPointOfInterest>().LastOrDefault(point => point.IndicatorType is IndicatorType.ReachPoint or IndicatorType.Delivery or IndicatorType.SideMission);
        if (mark is null || services.Get<IPlayerProvider>().Unit is not { IsActive: true } hero || Vector3.Distance(hero.Body.Position.Flat, mark.PositionProvider.Position.Flat) < 1.5f) player.Move(Vector2.Zero);
        else Steer(hero.Body.Position, mark.PositionProvider.Position);
    }

    private void Steer(Vector3 from, Vector3 to)
    {
        if (_frame % 45 == 0)
        {
            _aside = Vector3.Distance(from, _before) < 0.6f ? _aside >= 0 ? -1 : 1 : 0;
            _before = from;
        }
        if (_frame % 15 == 0 || _route.Corners.Length < 2) Navigation.FindRoute(from, to, Areas.All, _route);
        var next = to;
        for (var i = 1; i < _route.Corners.Length; i++)
        {
            var corner = _route.Corners[i];
            if (Vector3.Distance(corner.Flat, from.Flat) < 1) continue;
            next = corner;
            break;
        }
        var way = (next - from).Flat.Normalized.Turned(_aside * 90);
        var ahead = Scenes.Services.Get<ICameraManager>().PlayerCamera!.Forward;
        player.Move(new(way.X * ahead.Y - way.Z * ahead.X, way.X * ahead.X + way.Z * ahead.Y));
    }

    private void Draw(ShapeTraceView knot)
    {
        var points = knot.TargetRenderer.Points;
        var at = Math.Clamp((_drawn++ - 90) / 6, 0, points.Count - 1); // first the lesson is seen
        player.Point(knot.Get<UiBox>().ScreenArea is var area ? area.Min + points[at] * area.Size : default);
        if (_drawn == 90) player.Hold(Key.MouseLeft);
    }
}
