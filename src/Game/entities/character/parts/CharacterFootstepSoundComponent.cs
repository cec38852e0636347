/*
 * Plays a step sound at intervals while the entity moves on the ground or under water. Each update
 * picks the settings for the current kind of movement, adds the frame's time to a counter, and
 * plays a clip once the counter reaches the step delay divided by the animation speed. Pitch and
 * volume are drawn anew for each sound. The base class supplies the audio source and switches the
 * component off where the entity is no client.
 */
namespace Torvane;

/// <summary>Steps and strokes in the rhythm of the movement.</summary>
public partial class CharacterFootstepSoundComponent : CharacterSound<BaseGameEntity>
{
    private const MovementState Moving = MovementState.Forward | MovementState.Backward | MovementState.Left | MovementState.Right;

    public FootstepSettings walkFootstepSettings = new();
    public FootstepSettings? moveFootstepSettings = new();
    public FootstepSettings sprintFootstepSettings = new();
    public FootstepSettings crouchFootstepSettings = new();
    public FootstepSettings crawlFootstepSettings = new();
    public FootstepSettings swimFootstepSettings = new();

    // What older templates have instead of the settings above.
    public FootstepSoundData? soundData;
    public float stepDelay = 0.35f;
    public float stepThreshold = 0.1f;
    public float randomVolumeMin = 0.75f;
    public float randomVolumeMax = 1;
    public float randomPitchMin = 0.75f;
    public float randomPitchMax = 1;

    /// <summary>
    /// Chosen in each update, even while standing, so that the public PlaySound has settings to
    /// use. Null before the first update.
    /// </summary>
    private FootstepSettings? currentFootstepSettings;
    /// <summary>
    /// Seconds since a step last came due. Standing still sets it back to zero.
    /// </summary>
    private float delayCounter;

    protected override string SourceName => "_FootstepAudioSource";

    public override void EntityStart()
    {
        if (Entity.IsClient)
            MigrateSettings();
        base.EntityStart();
    }

    public override void EntityUpdate()
    {
        audioSource?.IsMuted = !AudioManager.Singleton.sfxVolumeSetting.IsOn;
        var state = Entity.MovementState;
        currentFootstepSettings = ChooseSettings(state);
        if ((state & Moving) == 0)
        {
            delayCounter = 0;
            return;
        }
        delayCounter += Time.Delta;
        // A faster animation shortens the wait: a delay of 0.35 at a multiplier of 1.4 gives a
        // step after 0.25 seconds.
        if (currentFootstepSettings is not { } settings || delayCounter < settings.stepDelay / Entity.MoveAnimationSpeedMultiplier)
            return;
        // Reset before the ground check, so a step that comes due in mid-air is skipped, not saved
        // for the landing.
        delayCounter = 0;
        if (state.Has(MovementState.IsUnderWater) || state.Has(MovementState.IsGrounded))
            PlaySound(settings);
    }

    public void PlaySound() => PlaySound(currentFootstepSettings);

    private void PlaySound(FootstepSettings? settings)
    {
        if (settings is null || audioSource is null || IsSilent || Entity.MuteFootstepSound || Entity.PassengingVehicleEntity is not null)
            return;
        audioSource.Pitch = SharedRandom.Range(settings.randomPitchMin, settings.randomPitchMax);
        audioSource.PlayOnce(
            settings.soundData.GetRandomedAudioClip(),
            SharedRandom.Range(settings.randomVolumeMin, settings.randomVolumeMax) * AudioManager.Singleton.GetVolumeLevel(SettingId));
    }

    /// <summary>
    /// Water outranks the extra state, so a crouching swimmer still sounds like a swimmer.
    /// </summary>
    private FootstepSettings? ChooseSettings(MovementState state) =>
        state.Has(MovementState.IsUnderWater) ? swimFootstepSettings
        : Entity.ExtraMovementState switch
        {
            ExtraMovementState.IsSprinting => sprintFootstepSettings,
            ExtraMovementState.IsWalking => walkFootstepSettings,
            ExtraMovementState.IsCrouching => crouchFootstepSettings,
            ExtraMovementState.IsCrawling => crawlFootstepSettings,
            _ => moveFootstepSettings,
        };

    private void MigrateSettings()
    {
        // The old values move over only if they have clips and the new move settings have none, so
        // clips set up there are not overwritten.
        if (soundData is not { randomAudioClips.Length: > 0 } || moveFootstepSettings is { soundData.randomAudioClips.Length: > 0 })
            return;
        Log.Warning($"[{nameof(CharacterFootstepSoundComponent)}] Migration run to setup old footstep settings to new footstep settings due to codes structure changes");
        moveFootstepSettings = new()
        {
            soundData = soundData,
            stepDelay = stepDelay,
            stepThreshold = stepThreshold,
            randomVolumeMin = randomVolumeMin,
            randomVolumeMax = randomVolumeMax,
            randomPitchMin = randomPitchMin,
            randomPitchMax = randomPitchMax,
        };
    }
}
