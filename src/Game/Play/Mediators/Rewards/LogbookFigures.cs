using Korrin.Common.Metagame.Core;
using R3;

namespace Korrin.UI.ViewMediators;

/// Shows the heroes among the logbook's rewards as live figures while the logbook is open.
public sealed class LogbookFigures(IProgressionRewardUnitStandFactory stands, ICharacterProvider characterProvider, HeroModels heroModels)
{
    private const int PictureSize = 512;
    private static readonly GameObjectAssetId Template = new("World/Stands/ProgressionRewardUnitStand");

    private readonly Dictionary<BattlePassScreenElementModel, (IProgressionRewardUnitStand Stand, IDisposable Listener)> _waiting = [];

    /// Shows a hero in a cell. A figure that exists already is reused.
    public void Show(BattlePassScreenElementModel cell, CharacterId id)
    {
        if (_waiting.TryGetValue(cell, out var there))
        {
            cell.RewardImage.Value = there.Stand.Picture.CurrentValue ?? cell.RewardImage.Value;
            return;
        }
        var stand = stands.Spawn(Template, new Frame(cell.Number.Value));
        stand.SetRenderTexture(new(PictureSize, PictureSize));
        stand.SetPositionByOrder(_waiting.Count + 1);
        // The flat picture stays until the figure is ready.
        var listener = stand.Picture.Subscribe(picture => cell.RewardImage.Value = picture ?? cell.RewardImage.Value);
        _waiting.Add(cell, (stand, listener));
        var (preset, skin, skinId) = heroModels.Of(characterProvider.Get(id));
        stand.SetCharacter(preset, skin, skinId);
    }

    public void Leave()
    {
        foreach (var (stand, listener) in _waiting.Values)
        {
            listener.Dispose();
            stand.Kill();
        }
        _waiting.Clear();
    }

    private sealed record Frame(int Level) : IProgressionUnitStandVisualInfo
    {
        public Vector3 CameraOffset => Vector3.Zero;
        public Quaternion PlayerRotation => Quaternion.Identity;
        public float CameraFOV => 15;
    }
}
