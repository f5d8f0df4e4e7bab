using Korrin.Common.Metagame.Core;
using R3;

namespace Korrin.UI.ViewMediators;

/// Heroes who wait on a page of the logbook stand there alive, as long as it is open.
public sealed class LogbookFigures(IProgressionRewardUnitStandFactory stands, ICharacterProvider characterProvider, HeroModels heroModels)
{
    private const int PictureSize = 512;
    private static readonly GameObjectAssetId Template = new("World/Stands/ProgressionRewardUnitStand");

    private readonly Dictionary<BattlePassScreenElementModel, (IProgressionRewardUnitStand Stand, IDisposable Listener)> _waiting = [];

    /// Shows a hero in a cell. One who stands there already is shown again.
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
        // Until the figure is made the flat picture stays.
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
