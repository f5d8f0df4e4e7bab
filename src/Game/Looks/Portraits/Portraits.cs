using System.Collections.Concurrent;
using Art.Cast;
using Korrin.Infrastructure;

namespace Korrin.Visuals;

/// Flat pictures of figures for the interface. Each is painted once, on another thread, and kept for later starts. Until then it is
/// transparent.
public static class Portraits
{
    private const int SettlingSteps = 90;

    /// The distance in metres at which painted figures stand in the order of making: figures nearer to the camera come first.
    private const float Distance = 15;

    private static readonly ConcurrentDictionary<(Costume, Sitting), Sprite> Known = [];
    private static readonly Backstage Hands = new(0.25f);
    private static long _lastTurn;

    public static Sprite Of(Costume costume, Sitting sitting) =>
        Known.GetOrAdd(
            (costume, sitting),
            static ask =>
            {
                var picture = new Texture(ask.Item2.Size, ask.Item2.Size) { HasSmallerSizes = true };
                // Headless games don't show pictures.
                if (!Device.IsSeen)
                    return new() { Texture = picture };
                if (ask.Item2.IsKept && KeptPaintings.Find(ask.Item1, ask.Item2) is { } kept)
                    picture.Write(kept);
                else
                    Paint(picture, ask.Item1, ask.Item2).Forget();
                return new() { Texture = picture };
            }
        );

    public static bool Has(Sprite? picture) => Known.Any(known => known.Value == picture);

    /// The work that paints a figure and keeps the painting, to be called on any thread; null if it is kept already.
    public static Action? MakeAhead(Costume costume, Sitting sitting)
    {
        if (KeptPaintings.Find(costume, sitting) is not null)
            return null;
        var bones = Pose(costume, sitting);
        return () => Finish(FigureShelf.Shared.Get(costume), costume, sitting, bones);
    }

    private static async Task Paint(Texture picture, Costume costume, Sitting sitting)
    {
        await Task.Yield(); // the caller may be on a worker thread; the rest has to run on the game's
        // Urgent, because a small file is read quickly, and a window that opens should have no empty portraits.
        if (await Hands.Run(() => KeptPaintings.Find(costume, sitting), isUrgent: true) is { } kept)
        {
            await Turn();
            picture.Write(kept);
            return;
        }
        var order = FigureShelf.Shared.Order(costume, Distance);
        await Wait.Until(() => order.Model is not null);
        await Turn();
        var model = order.Model!;
        var bones = Pose(costume, sitting);
        picture.Write(await Hands.Run(() => Finish(model, costume, sitting, bones)));
    }

    /// Waits for a turn: one painting a frame, because a window may ask for thirty.
    private static async Task Turn()
    {
        while (_lastTurn == Clock.Frame)
            await Wait.Frame;
        _lastTurn = Clock.Frame;
    }

    private static PackedPixels Finish(FigureModel model, Costume costume, Sitting sitting, Place[] bones)
    {
        var lean = sitting.FollowsHead ? bones[(int)Bone.Head].Position - costume.Skeleton.Joints[Bone.Head] : default;
        var pixels = new PortraitPainter(sitting.Moved(lean)).Paint(model, [.. bones, .. Settle(model, costume.Skeleton, bones)]);
        KeptPaintings.Keep(costume, sitting, pixels);
        return new(pixels);
    }

    private static Place[] Pose(Costume costume, Sitting sitting)
    {
        var clip = sitting.Clip is not { } name
            ? null
            : CastClips.Of(costume.Manner).Find(name) ?? throw new InvalidOperationException($"There is no clip '{name}' for a portrait.");
        var skeleton = costume.Skeleton;
        var stand = new SceneObject("Portrait") { IsActive = false };
        try
        {
            var bones = skeleton.Build(stand.Transform);
            if (clip is not null)
                skeleton.Strike(clip, sitting.Time, bones);
            return [.. bones.Select(bone => bone.Place)];
        }
        finally
        {
            stand.DestroyNow();
        }
    }

    /// The places of the bones with hair and coats hanging still.
    private static IReadOnlyList<Place> Settle(FigureModel model, BodySkeleton skeleton, Place[] bones)
    {
        if (model.Chains.Count == 0)
            return [];
        var loose = new LooseParts(model.Chains, skeleton.Joints);
        foreach (var bone in loose.Follows.InTurn())
            loose.Set(bone, bones[(int)bone]);
        for (var i = 0; i < SettlingSteps; i++)
            loose.Advance(1 / 60f);
        return [.. loose.Links];
    }
}
