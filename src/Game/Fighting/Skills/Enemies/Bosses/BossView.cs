using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

/// Locks the player's camera on a danger, and frees only a lock of its own. The view of a player who runs or turns the camera is not
/// changed.
internal sealed class BossView(IUnit unit, ICameraLockService camera, HumanBone bone)
{
    private Transform? _held;

    public void LookAtBoss() => LookAt(unit.Animator.Bones.GetBone(bone));

    public void LookAt(Transform what) => Look(what, CameraType.LockCamera);

    public void LookFromTheSide(Transform what) => Look(what, CameraType.LockCameraSide);

    public void LetGo()
    {
        if (_held is not null)
            camera.FreeCamera(true, _held);
        _held = null;
    }

    private void Look(Transform what, CameraType from)
    {
        if (camera.IsPlayerUnderWay)
            return;
        _held = what;
        camera.LockCamera(what, null, from);
    }
}
