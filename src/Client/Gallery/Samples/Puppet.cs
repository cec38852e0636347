/*
 * Moves and animates one character model without any player behind it. On start it takes the model
 * from its own object, sets the time of the first act and begins a routine that dresses the model
 * as soon as the game knows the items. Each frame then turns and shifts the object, triggers the
 * chosen act when its time has come, and last hands the movement state to the model and advances
 * its animation.
 */
using System.Numerics;
using Engine;
using Torvane;

namespace Client;

/// <summary>Lets a character's model do one thing over and over, for whoever makes its animations.</summary>
internal sealed class Puppet : Component
{
    /// <summary>Directions relative to where it looks.</summary>
    [Authored] private MovementState moves;
    [Authored] private ExtraMovementState manner;
    [Authored] private float speed;

    /// <summary>Degrees a second; it walks in a circle.</summary>
    [Authored] private float turns;

    [Authored] private bool swims;
    [Authored] private PuppetAct act;
    /// <summary>
    /// Only the two attack acts pass this on; the skill act plays index 0 whatever stands here.
    /// </summary>
    [Authored] private int index;

    /// <summary>Seconds from one act to the next.</summary>
    [Authored] private float every = 1.5f;
    [Authored] private WeaponItem? rightHand;
    [Authored] private BaseItem? leftHand;

    /// <summary>How often what it holds was refined, and once.</summary>
    [Authored] private int level = 1;
    [Authored] private ArmorItem[] worn = [];
    [Authored] private bool isSheathed;

    private PlayableCharacterModel model = null!;
    private double actsAt;

    protected override void OnStarted()
    {
        model = Get<PlayableCharacterModel>()!;
        actsAt = Time.Now + 1.1; // who is dead from the start lies already
        StartRoutine(Dress());
    }

    protected override void OnFrame()
    {
        // The turn comes before the step, so the path bends: at speed 2 and 90 degrees a second
        // the circle has a radius of about 1.3.
        Transform.LocalEuler += new Vector3(0, turns * Time.Delta, 0);
        Transform.Position += Vector3.Transform(Way() * speed * Time.Delta, Transform.Rotation);
        if (act != PuppetAct.None && Time.Now >= actsAt)
        {
            // Counts from the due time, not from now, so late frames don't shift the rhythm: 1.1,
            // 2.6, 4.1 seconds after the start. After a long stall it catches up with one act a
            // frame.
            actsAt += every;
            Act();
        }
        model.SetMovementState(moves | (swims ? MovementState.IsUnderWater : MovementState.IsGrounded), manner, default, false);
        model.UpdateAnimation(Time.Delta);
    }

    private IEnumerator<Wait> Dress()
    {
        BaseItem?[] items = [rightHand, leftHand, .. worn];
        // Creating items has to wait until all of them are registered; empty hands don't hold it
        // up. An item that is never registered leaves the model undressed, though it still moves
        // and acts.
        while (items.Any(item => item is not null && !GameInstance.Items.ContainsKey(item.DataId)))
            yield return Wait.Frame;
        var weapons = new EquipWeapons();
        if (rightHand is not null)
            weapons.rightHand = CharacterItem.Create(rightHand, level);
        if (leftHand is not null)
            weapons.leftHand = CharacterItem.Create(leftHand, level);
        model.SetEquipItems([.. worn.Select(item => CharacterItem.Create(item))], [weapons], 0, isSheathed);
    }

    private Vector3 Way()
    {
        var way = new Vector3(Sign(MovementState.Right, MovementState.Left), 0, Sign(MovementState.Forward, MovementState.Backward));
        // Normalizing keeps a slanting walk as fast as a straight one: forward and right give (1,
        // 0, 1), which becomes about (0.71, 0, 0.71). Zero is returned as it is, because
        // normalizing it would yield NaN.
        return way == default ? way : Vector3.Normalize(way);

        // If both opposite directions are set, the positive one wins; they don't cancel out.
        float Sign(MovementState positive, MovementState negative) => moves.HasFlag(positive) ? 1 : moves.HasFlag(negative) ? -1 : 0;
    }

    private void Act()
    {
        var weaponType = rightHand?.WeaponType?.DataId ?? 0;
        switch (act)
        {
            case PuppetAct.Attack:
                model.PlayActionAnimation(AnimActionType.AttackRightHand, weaponType, index);
                break;
            case PuppetAct.AttackLeft:
                model.PlayActionAnimation(AnimActionType.AttackLeftHand, weaponType, index);
                break;
            case PuppetAct.Charge:
                model.PlayWeaponChargeClip(weaponType, false);
                break;
            case PuppetAct.Cast:
                model.PlaySkillCastClip(0, every);
                break;
            case PuppetAct.Skill:
                model.PlayActionAnimation(AnimActionType.SkillRightHand, 0, 0);
                break;
            case PuppetAct.Jump:
                model.PlayJumpAnimation();
                break;
            case PuppetAct.Flinch:
                model.PlayHitAnimation();
                break;
            case PuppetAct.Block:
                model.PlayBlockAnimation();
                break;
            case PuppetAct.PickUp:
                model.PlayPickupAnimation();
                break;
            case PuppetAct.Die:
                // Switches each time, so it falls at one act and is alive again at the next.
                model.SetIsDead(!model.IsDead);
                break;
        }
    }
}

internal enum PuppetAct
{
    None,
    Attack,
    AttackLeft,
    Charge,
    Cast,
    Skill,
    Jump,
    Flinch,
    Block,
    PickUp,
    Die,
}
