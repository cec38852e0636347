/*
 * Makes models and weapons for the animation tests without any files. The constructor registers a
 * sword and a shield, MakeModel builds a two-boned body with default animations, and Play moves
 * both the game and the model on. Clips last 1 s unless told otherwise, so tests can reckon with
 * round numbers.
 */
using Engine.Pictures;

namespace Presentation.Animation;

/// <summary>A model with clips that are called like what they are for.</summary>
public abstract class PlayableModelTest : GameTest
{
    protected const float Frame = 0.05f;

    protected PlayableModelTest()
    {
        Sword = new WeaponItem { Name = "Blade", weaponType = MakeType("Sword") };
        Shield = new ShieldItem { Name = "Shield" };
        GameInstance.AddItems([Sword, Shield]);
    }

    protected WeaponItem Sword { get; }

    protected ShieldItem Shield { get; }

    protected static WeaponType MakeType(string id)
    {
        var type = new WeaponType { Name = id, defaultTitle = id };
        GameInstance.AddWeaponTypes([type]);
        return type;
    }

    /// <summary>
    /// One key with the root bone is all the pose it has; the tests go by its name, length and
    /// triggers.
    /// </summary>
    protected static AnimationClip Clip(string name, float length = 1, params float[] triggers) =>
        new() { Name = name, length = length, triggers = [.. triggers], keys = [new KeyPose { pose = [BoneTurn.Parse("Root 0 0 0", null)] }] };

    protected static AnimState State(string clip, float length = 1) => new() { clip = Clip(clip, length) };

    protected static ActionState Acts(string clip, float length = 1) => new() { clip = Clip(clip, length) };

    protected PlayableCharacterModel MakeModel(Action<PlayableCharacterModel>? change = null)
    {
        var body = Definition.Make<Model>("Body");
        body.bones.Add(new ModelBone { name = "Root" });
        body.bones.Add(new ModelBone { name = "Top", @in = "Root" });
        var holder = new GameObject("Person");
        // Kept inactive while it is put together, so that the model doesn't start before its body
        // and animations are set.
        holder.SetActive(false);
        holder.Add<ModelView>().Model = body;
        var model = holder.Add<PlayableCharacterModel>();
        model.defaultAnimations = new DefaultAnimations
        {
            idleState = State("Stand"),
            moveStates = new MoveStates { forwardState = State("Run"), forwardLeftState = State("RunLeft"), leftState = State("Left") },
            walkStates = new MoveStates { forwardState = State("Walk") },
            crouchIdleState = State("Crouch"),
            swimIdleState = State("Float"),
            jumpState = State("Jump", 0.5f),
            fallState = State("Fall"),
            landedState = State("Land", 0.3f),
            deadState = State("Die"),
            rightHandAttackAnimations = [new ActionAnimation { state = Acts("Punch") }],
        };
        // Runs after the defaults and before the model becomes active, so a test can replace any
        // of them in time.
        change?.Invoke(model);
        holder.SetActive(true);
        // One frame lets the model start, with hardly any time gone from the test's reckoning.
        Step(1, 0.001);
        return model;
    }

    protected static void Play(PlayableCharacterModel model, float seconds)
    {
        // The small remainder is for rounding: 0.3 s less six times 0.05 may not be exactly 0, and
        // a seventh frame would spoil the timing. Other times are rounded up to whole frames.
        for (var left = seconds; left > 0.001f; left -= Frame)
        {
            Step(1, Frame);
            model.UpdateAnimation(Frame);
        }
    }

    /// <summary>
    /// A hand without an item stays unset, so Holding(null) means bare hands.
    /// </summary>
    protected EquipWeapons Holding(BaseItem? right, BaseItem? left = null)
    {
        var weapons = new EquipWeapons();
        if (right is not null)
            weapons.rightHand = CharacterItem.Create(right);
        if (left is not null)
            weapons.leftHand = CharacterItem.Create(left);
        return weapons;
    }
}
