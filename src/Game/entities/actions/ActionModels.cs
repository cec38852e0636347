/*
 * Fans out one animation, effect or sound command to as many as three models of a character. The
 * constructor picks the models once, and each method passes its call on with null-conditional
 * calls, so an absent model is skipped. The value is a snapshot: a model that is switched off or
 * replaced later is noticed only by a newly built one. Animations reach the vehicle too, while
 * effects and weapon launches don't.
 */
namespace Torvane;

/// <summary>The models on which an action is seen: the character's, its vehicle's, and the one that the player has before the eyes.</summary>
internal readonly struct ActionModels
{
    private readonly BaseCharacterModel? _vehicle;

    public ActionModels(BaseCharacterEntity character)
    {
        Tps = Usable(character.CharacterModel);
        // A vehicle whose model is of another type gives null here and is left out like a missing
        // one.
        _vehicle = character.PassengingVehicleEntity is { } vehicle && vehicle.Exists() ? vehicle.Entity.Model as BaseCharacterModel : null;
        Fps = character.IsClient ? Usable(character.FpsModel) : null;
    }

    public BaseCharacterModel? Tps { get; }

    public BaseCharacterModel? Fps { get; }

    public void PlayAction(AnimActionType type, int dataId, int index, float speed)
    {
        Tps?.PlayActionAnimation(type, dataId, index, speed);
        _vehicle?.PlayActionAnimation(type, dataId, index, speed);
        Fps?.PlayActionAnimation(type, dataId, index, speed);
    }

    public void PlayCast(int dataId, float duration)
    {
        Tps?.PlaySkillCastClip(dataId, duration);
        _vehicle?.PlaySkillCastClip(dataId, duration);
        Fps?.PlaySkillCastClip(dataId, duration);
    }

    public void PlayCharge(int dataId, bool isLeftHand)
    {
        PlayCharge(Tps, dataId, isLeftHand);
        PlayCharge(_vehicle, dataId, isLeftHand);
        PlayCharge(Fps, dataId, isLeftHand);
    }

    public void StopCharge()
    {
        Tps?.StopWeaponChargeAnimation();
        _vehicle?.StopWeaponChargeAnimation();
        Fps?.StopWeaponChargeAnimation();
    }

    public void StopAll()
    {
        StopAll(Tps);
        StopAll(_vehicle);
        StopAll(Fps);
    }

    public void PlayEffects(GameEffect[] effects)
    {
        Tps?.InstantiateEffect(effects);
        Fps?.InstantiateEffect(effects);
    }

    public void PlayLaunch(bool isLeftHand, IWeaponItem? weapon)
    {
        Tps?.PlayEquippedWeaponLaunch(isLeftHand);
        Fps?.PlayEquippedWeaponLaunch(isLeftHand);
        PlaySound(weapon?.LaunchClip);
    }

    /// <summary>
    /// Played once, at the source of the character's own model, so that a second visible model
    /// doesn't double it. A null clip is silent.
    /// </summary>
    public void PlaySound(AudioClipWithVolumeSettings? clip)
    {
        if (clip is not null)
            AudioManager.PlaySfxClipAtAudioSource(clip.audioClip, Tps?.genericAudioSource, clip.GetRandomedVolume());
    }

    /// <summary>
    /// Existence is asked first, because the model may be null and its game object is read only
    /// after that.
    /// </summary>
    private static BaseCharacterModel? Usable(BaseCharacterModel? model) => model.Exists() && model.GameObject.ActiveSelf ? model : null;

    /// <summary>
    /// Two things move in a charge: the body's clip and the equipped weapon itself.
    /// </summary>
    private static void PlayCharge(BaseCharacterModel? model, int dataId, bool isLeftHand)
    {
        model?.PlayWeaponChargeClip(dataId, isLeftHand);
        model?.PlayEquippedWeaponCharge(isLeftHand);
    }

    private static void StopAll(BaseCharacterModel? model)
    {
        model?.StopActionAnimation();
        model?.StopSkillCastAnimation();
        model?.StopWeaponChargeAnimation();
    }
}
