/*
 * Shows heroes side by side, each on a stand with its own camera and picture. The factory
 * instantiates a template and applies the camera and rotation data, and the caller then sets the
 * position and the hero. PutUp in the base class builds the hero and fills Picture once the figure
 * is shown.
 */
using Korrin.Common.Metagame.Core;
using R3;

namespace Korrin.Units;

/// One of several stands in a row. Each has its own picture.
public interface IProgressionRewardUnitStand
{
    ReadOnlyReactiveProperty<Sprite?> Picture { get; }
    void SetData(IProgressionUnitStandVisualInfo unitStandVisualInfo);
    void SetCharacter(UnitPreset unitPreset, Skin skin, CharacterSkinId skinId);
    void Play(params IReadOnlyList<SkillFilm> films);
    void SetRenderTexture(CameraTexture renderTexture);
    void SetPositionByOrder(int orderCount);
    void Kill();
}

public sealed class ProgressionRewardUnitStand : AbstractHeroStand, IProgressionRewardUnitStand
{
    /// Metres between neighbours, so that none is in another's picture.
    private const float OrderOffset = 100;

    /// <summary>
    /// The camera offset is added to the present position, so a second call would move the camera
    /// further.
    /// </summary>
    public void SetData(IProgressionUnitStandVisualInfo unitStandVisualInfo)
    {
        CameraRotationRoot.Position += unitStandVisualInfo.CameraOffset;
        CharacterRoot.Rotation = unitStandVisualInfo.PlayerRotation;
        StandCamera.FieldOfView = unitStandVisualInfo.CameraFOV;
    }

    public void SetCharacter(UnitPreset unitPreset, Skin skin, CharacterSkinId skinId) => PutUp(unitPreset, skin, skinId);

    /// <summary>
    /// Picture takes the new sprite only when a figure is next shown, so call this before
    /// SetCharacter.
    /// </summary>
    public void SetRenderTexture(CameraTexture renderTexture) => DrawInto(renderTexture);

    /// <summary>
    /// Also relative: order 2 moves the stand 200 metres to the right of where it is now, and 0
    /// leaves it there.
    /// </summary>
    public void SetPositionByOrder(int orderCount) => Transform.Position += Vector3.Right * orderCount * OrderOffset;

    public void Kill()
    {
        StandCamera.Target = null;
        SceneObject.Destroy();
    }
}

public interface IProgressionRewardUnitStandFactory
{
    IProgressionRewardUnitStand Spawn(GameObjectAssetId templateId, IProgressionUnitStandVisualInfo unitStandVisualInfo);
}

public sealed class ProgressionRewardUnitStandFactory(IAssetDatabase assetDatabase, IGameObjectFactory gameObjectFactory)
    : IProgressionRewardUnitStandFactory
{
    public IProgressionRewardUnitStand Spawn(GameObjectAssetId templateId, IProgressionUnitStandVisualInfo unitStandVisualInfo)
    {
        var stand = gameObjectFactory.Instantiate(assetDatabase.GetGameObject(templateId)).Get<ProgressionRewardUnitStand>();
        stand.SetData(unitStandVisualInfo);
        return stand;
    }
}
