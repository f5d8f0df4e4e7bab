/*
 * Turns cues from the engine's animator into sounds, effects, webs, camera shakes and events. Hear
 * receives them once OnCreated has subscribed it, and calls the matching method; names it doesn't
 * know go to AnimatorEvent, which raises AnimationEvent and switches parts of the skin. Construct
 * supplies the limit for step sounds and the web spawner; before it, steps have no limit and
 * WebShoot does nothing. Webs without a lifetime wait in a queue until they are hidden or the
 * component goes away.
 */
using static Korrin.Units.Animation.AnimatorEventsConfig;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.Animation;

/// Handles animation events, and the methods that animations call by name.
public sealed partial class UnitAnimator
{
    private const string Landing = "Land";
    private static readonly ShakeCameraSettings Tremor = new() { Amplitude = 0.3f, Duration = 0.2f };

    private readonly Queue<IWebRenderer> _spawnedWebs = new();
    private ISoundsConfiguration? _soundsConfiguration;
    private IWebSpawner? _webSpawner;
    /// <summary>
    /// The lowest double lets the first step sound through, whatever the clock says.
    /// </summary>
    private double _lastStepSoundTime = double.MinValue;

    public void Construct(ISoundsConfiguration soundsConfiguration, IWebSpawner webSpawner)
    {
        _soundsConfiguration = soundsConfiguration;
        _webSpawner = webSpawner;
    }

    public void AnimatorEvent(string action)
    {
        var preset = Driver.Preset;
        // Units of other teams drop the preset's player events here, before listeners and
        // BoneSettings see them. A skin without a unit lets them pass.
        if (preset is { OnlyPlayerEvents.Count: > 0 } && Unit is not null && Unit.Team != UnitTeam.Player)
            foreach (var reserved in preset.OnlyPlayerEvents)
                if (reserved == action)
                    return;

        AnimationEvent?.Invoke(action);
        // If one key both enables and disables a part, the part ends up disabled, because Disable
        // comes second.
        foreach (var settings in BoneSettings)
        {
            if (settings.EnableKeyId == action)
                settings.Enable(Unit);
            if (settings.DisableKeyId == action)
                settings.Disable(Unit);
        }
    }

    public void PlaySFX(string sfxName)
    {
        if (sfxName == Effects.StepSfxName)
        {
            // Steps that come too soon are dropped. With a limit of 0.2 seconds and a step at 5.0,
            // one at 5.1 is silent and leaves the stored time at 5.0, so one at 5.3 plays.
            if (Clock.Now < _lastStepSoundTime + (_soundsConfiguration?.MinTimeToPlayNextStepSound ?? 0))
                return;
            _lastStepSoundTime = Clock.Now;
            sfxName = GroundSounds.StepOf(Unit, Transform.Position);
        }
        else if (sfxName.StartsWith(Landing, StringComparison.Ordinal))
            sfxName = GroundSounds.LandingAt(sfxName, Transform.Position);
        GlobalAudioPlayer.PlaySFXAtPosition(sfxName, Transform.Position + Effects.AudioPositionOffset);
    }

    public void ShowDefendEffect() => Effects.ShowEffect(Effects.DefendEffectId, Bones.GetBone(HumanBone.Chest).Position);

    public void PlayGameEffect(GameEffectPreset preset)
    {
        if (preset.SlowMotion)
            Camera.SlowMotion(preset.SlowMotionConfig);
        if (preset.Shake)
            Camera.CamShake(preset.ShakeIntence);
        if (preset.HapticEffectPreset is { } haptics)
            HapticPlayback.Play(haptics);
    }

    public void WebShoot(WebSpawnConfig config)
    {
        if (_webSpawner?.Spawn() is not { } web)
            return;
        // A web with a lifetime is removed by its own routine and stays out of the queue, so
        // WebHide doesn't reach it; the others are held until a cue or OnGone hides them.
        if (config.Lifetime > 0)
            Routines.Start(Despawn(web, config.Lifetime));
        else
            _spawnedWebs.Enqueue(web);
        web.Shoot(Bones.GetBone(config.From), config.To);
    }

    public void WebHide()
    {
        // Takes the web that was shot first; with an empty queue nothing happens.
        if (_spawnedWebs.TryDequeue(out var web))
            web.Despawn(true, false);
    }

    public void WebHideAll()
    {
        while (_spawnedWebs.Count > 0)
            WebHide();
    }

    protected override void OnGone() => WebHideAll();

    private static Routine Despawn(IWebRenderer web, float after)
    {
        yield return Wait.Seconds(after);
        web.Despawn(true, false);
    }

    private void Hear(Cue cue)
    {
        switch (cue.Name)
        {
            case "PlaySFX":
                PlaySFX(cue.Text);
                break;
            case "ShowEffect":
                Effects.ShowEffectOnGround(new(cue.Text));
                break;
            case "ShowDefendEffect":
                ShowDefendEffect();
                break;
            case "ShootEffects":
                Find<AnimatorWeaponEventsListener>()?.ShootEffects();
                break;
            case "WebShoot":
                WebShoot(Assets.Load<WebSpawnConfig>(cue.Text));
                break;
            case "WebHide":
                WebHide();
                break;
            case "WebHideAll":
                WebHideAll();
                break;
            case "PlayGameEffect":
                PlayGameEffect(Assets.Load<GameEffectPreset>(cue.Text));
                break;
            case "EnableSkillLayer":
                (Unit as AbstractUnit)?.EnableSkillLayer();
                break;
            case "ResetLayer":
                (Unit as AbstractUnit)?.ResetLayer();
                break;
            // Only landings and roars shake the camera here. Skills shake it themselves where they hit.
            case SHAKE_CAM when Unit is { Team: not UnitTeam.Neutral, CombatManager.ActiveSkills: not { HasRunningSkill: true } }:
                // When the guard fails, for instance during a skill or without a unit, the cue
                // reaches the default case and is raised as an event instead.
                Camera.CamShake(Tremor);
                break;
            // Animations have two names for the end of an attack. Both raise the same event.
            case "check4HitStop":
                AnimatorEvent(CHECK_FOR_HIT_END);
                break;
            default:
                AnimatorEvent(cue.Name);
                break;
        }
    }
}
