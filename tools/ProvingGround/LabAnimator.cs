namespace Korrin.ProvingGround;

/// A skin whose animator has the hero's own table: triggers last as long as in the game.
public sealed class LabAnimator : IUnitAnimator, IUnitAnimatorDriver, IUnitAnimatorState, IUnitAnimatorVisuals, IUnitBoneProvider
{
    private static readonly NameId MoveSide = "MoveSide", MoveForward = "MoveForward", Speed_ = "MovementSpeed", Tilt = "ForwardTilt", Climbs = "IsClimbing";

    private readonly Animator _animator;

    public LabAnimator(Transform unitRoot, AnimatorGraph graph, CharacterSkinId? skinId)
    {
        var skin = new SceneObject("Skin", unitRoot);
        _animator = skin.Add(new Animator { Graph = graph });
        (SkinTransform, CharacterSkinId) = (skin.Transform, skinId);
    }

    public event Action<string>? AnimationEvent;

    public Animator Engine => _animator;
    public IUnitAnimatorDriver Driver => this;
    public IUnitAnimatorState State => this;
    public IUnitAnimatorVisuals Visuals => this;
    public IUnitBoneProvider Bones => this;
    public IUnitAnimatorEffects Effects { get; } = Inert<IUnitAnimatorEffects>.Make();
    public IUnitAnimatorCamera Camera { get; } = Inert<IUnitAnimatorCamera>.Make();
    public Renderer[] ActiveRenderers => [];
    public bool IsExist => SkinTransform.IsAlive;
    public Transform SkinTransform { get; }
    public CharacterSkinId? CharacterSkinId { get; }
    /// What was fired, the last one last.
    public List<string> Fired { get; } = [];

    public void HandleAction() { }
    public void Clear() { }
    public void UnitReactionStateChanged(IUnitReaction reaction, SkillStatus status) { }
    public float TakeHit(int dataHitIndex) => SetTrigger("Hit", Math.Max(0, dataHitIndex));
    public void Death(bool isDead, int lastHitDeathId) => _animator.Set("Death", isDead);
    public void InterruptToIdle() => _animator.Fire("interrupt");
    public void AnimatorEvent(string action) => AnimationEvent?.Invoke(action);
    public float SetTrigger(AnimatorTriggerInfo? triggerInfo) => triggerInfo is null ? 0 : SetTrigger(triggerInfo.ParameterName, triggerInfo.ParameterValue);

    public float SetTrigger(string trigger, int index)
    {
        Fired.Add($"{trigger} {index}");
        return _animator.Fire(trigger, index);
    }

    public bool ApplyRootMotion { get; set; }
    public float Speed { get => _animator.Speed; set => _animator.Speed = value; }
    public Quaternion RootRotation => SkinTransform.Parent!.Rotation;
    public float GetDuration(AnimatorTriggerInfo trigger) => _animator.LengthOf(trigger.ParameterName, trigger.ParameterValue);
    public float GetDurationAfterHit(AnimatorTriggerInfo trigger) => 0;
    public void SetBool(NameId parameter, bool value) => _animator.Set(parameter, value);
    public void SetFloat(NameId parameter, float value) => _animator.Set(parameter, value);
    public void SetInt(NameId parameter, int value) => _animator.Set(parameter, value);
    public void SetTrigger(NameId parameter) => _animator.Fire(parameter);
    public void ResetTrigger(NameId parameter) => _animator.Reset(parameter);
    public void ResetAllTriggers() { }

    public float MovementSpeed { get => _animator.GetFloat(Speed_); set => _animator.Set(Speed_, value); }
    public float MovementSpeedCorrector { get; set; }
    public float ClimbSpeed { get; set; }
    public bool IsClimbing { get => _animator.GetBool(Climbs); set => _animator.Set(Climbs, value); }
    public float ForwardTilt { get => _animator.GetFloat(Tilt); set => _animator.Set(Tilt, value); }
    public float TurnSpeed { get; set; }

    public Vector2 MovementDirection
    {
        get => new(_animator.GetFloat(MoveSide), _animator.GetFloat(MoveForward));
        set
        {
            _animator.Set(MoveSide, value.X);
            _animator.Set(MoveForward, value.Y);
        }
    }

    public IReadOnlyList<Renderer> SelectedSkinMeshes => [];
    public IWingsSuit? Wings => null;
    public AvatarElementContainer? GetElementContainer(AvatarMeshElement elementType) => null;
    public void SetElementEnabled(AvatarMeshElement type, bool isEnabled) { }
    public IUnitIK GetOrCreateIk() => throw new NotSupportedException("The lab's skins have no limbs to pull.");
    /// A skin without bones holds everything itself.
    public Transform? GetBone(HumanBone bone) => _animator.Bone(bone) ?? SkinTransform;
}
