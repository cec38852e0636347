using Engine.Devices;

namespace Torvane;

/// <summary>What the camera has to show: the character's opponents, who speaks with him, whom he has felled.</summary>
public partial class BrevantCharacterController
{
    private const float OneStep = 1.5f; // whoever has left a mark still wants to see where it ends

    // Of the screen's width: left of what a thing of the bag tells.
    private const float BesidePanel = 0.15f;

    // Of its height, the victor's head: below are the hotkeys.
    private const float AboveFelled = 0.05f;

    private const double TimeToFall = 1.8; // seconds, until he lies there

    private readonly Victory _victory = new();
    private BaseCharacterEntity? _watched;
    private BaseCharacterEntity? _fought;
    private double _foughtAt;

    // He works for the player, or keeps his things: he has spoken with him right before, and stays until that panel closes.
    private NpcEntity? _keeper;

    protected override void UpdateCameras(BasePlayerCharacterEntity character)
    {
        base.UpdateCameras(character);
        if (FollowingCamera is not { } camera)
            return;
        // Whoever swims away looks where he is going, not at those on the shore.
        var opponent = character.MovementState.Has(MovementState.IsUnderWater) ? null : FindOpponentToSee() ?? FindWhoFalls();
        if (opponent?.IsDead() == false)
            (_fought, _foughtAt) = (opponent, Time.Now);
        var isFoe = opponent is not null && (IsHunting(opponent) || opponent == Rival || IsRangeWeapon() && (opponent == _choice.Foe || !IsHarmless(opponent)));
        camera.FarthestShown = isFoe ? EnemyEntityDetector.detectingRadius : WUQFollowCameraControls.InSight;
        camera.FarthestFreed = opponent is not null && IsRangeWeapon() && (IsHunting(opponent) || opponent == _choice.Foe)
            ? camera.FarthestShown
            : WUQFollowCameraControls.InSight;
        ListFoes(camera, opponent, IsRangeWeapon() ? camera.FarthestShown : WUQFollowCameraControls.InSight);
        ListOthers(camera);
        camera.Steered = ReadMoveDirection();
        camera.IsOnItsOwn = _isFollowingTarget && camera.Steered == Vector3.Zero;
        camera.RollsBy = DodgeRollSkill.FindWayLeft(character);
        var partner = FindPartner(out var headRoom);
        var felled = partner is null ? _victory.FindFallen(isWalkingOn: camera.Steered != Vector3.Zero) : null;
        (camera.Partner, camera.Felled) = (partner?.EntityTransform ?? felled, felled is null ? null : _victory.Body);
        camera.HeadRoom = felled is null ? headRoom : new(new(0, Screen.Height * AboveFelled));
        camera.PlaceBesidePanel = Brevant.PanelAccess.IsOnlyRightTaken ? Screen.Width * BesidePanel : Brevant.BetweenPanels.Middle;
        if (partner is not null)
            TurnToPartner(character, partner);
        if (partner is not null && IsShoulderViewEnabled && !IsHunted())
            StopAiming(); // over the shoulder he would fill half of the picture, or vanish before the lens
        NameWhoSpeaks(_keeper);
    }

    /// <summary>Who speaks with the player, serves him or trades with him.</summary>
    private BaseGameEntity? FindPartner(out HeadRoom room)
    {
        var talk = Brevant.NpcDialogPopup.Instance is { GameObject.ActiveInHierarchy: true } window ? window.Get<Brevant.TalkPlace>() : null;
        if (talk is not null)
            _keeper = PlayingCharacterEntity!.NpcAction.Greeted;
        else if (UISceneGameplay?.IsServed != true)
            _keeper = null; // also if a friend trades with him now
        if (talk is null && Brevant.DialogueSystemPopup.Instance is { GameObject.ActiveInHierarchy: true, Partner: { } speaker } words)
        {
            room = words.HeadRoom;
            return speaker;
        }
        room = talk?.HeadRoom ?? Brevant.BetweenPanels.HeadRoom;
        return (BaseGameEntity?)_keeper ?? UISceneGameplay?.Trader;
    }

    /// <summary>
    /// Whom the player has to see: whom he has chosen, unless that one does nothing to him from afar while another bites. The view would
    /// swing if it always went to the nearest.
    /// </summary>
    private BaseCharacterEntity? FindOpponentToSee()
    {
        if (Rival is { } rival)
            return _watched = FindHunter(CloseFight) ?? (BaseCharacterEntity)rival;
        if (TryGetSelectedTargetAsAttackingEntity(out var chosen) && !chosen.IsHideOrDead())
            return _watched = IsFoughtBy(chosen) || IsWithin(chosen, CloseFight) ? chosen : FindHunter(CloseFight) ?? chosen;
        return _watched = _watched.Exists() && IsFoughtBy(_watched) && IsWithin(_watched, WUQFollowCameraControls.InSight)
            ? _watched
            : (IsRangeWeapon() ? null : FindHunter(WUQFollowCameraControls.InSight)) ?? FindHunterToSee();
    }

    // Or the view would be back over his shoulder before whom he has felled lies on the ground, and that would be below the hotkeys.
    private BaseCharacterEntity? FindWhoFalls() => _fought.Exists() && _fought.IsDead() && Time.Now - _foughtAt < TimeToFall ? _fought : null;

    private void ListFoes(WUQFollowCameraControls camera, BaseCharacterEntity? first, float within)
    {
        camera.Foes.Clear();
        camera.Strikers.Clear();
        camera.Blows.Clear();
        camera.Panels.Clear();
        camera.EndOfCharge = first is null ? null : HeavyBlow.FindEndOfCharge(first);
        if (first is null)
            return;
        Brevant.CoversNames.AddLasting(camera.Panels);
        Add(first);
        foreach (var monster in EnemyEntityDetector.monsters)
        {
            if (monster != first && monster.Exists() && !monster.IsDead() && IsHunting(monster) && (IsWithin(monster, within) || IsWithinHisReach(monster)))
                Add(monster);
        }

        void Add(BaseCharacterEntity foe)
        {
            camera.Foes.Add(foe.EntityTransform);
            var aimed = HeavyBlow.FindArea(foe) is { } area && area.IsNear(PlayingCharacterEntity!.EntityTransform.Position, OneStep) ? area : default(BlowArea?);
            if (aimed is { } blow)
                camera.Blows.Add(blow);
            if (aimed is not null || IsWithinHisReach(foe))
                camera.Strikers.Add(foe.EntityTransform);
        }
    }

    private bool IsWithinHisReach(BaseCharacterEntity foe) => IsWithin(foe, foe.GetAttackDistance(false) + OneStep);

    // Who fights beside him, and with whom.
    private void ListOthers(WUQFollowCameraControls camera)
    {
        camera.Others.Clear();
        for (var i = 1; i < camera.Foes.Count; i++)
            camera.Others.Add(camera.Foes[i]);
        foreach (var monster in EnemyEntityDetector.monsters)
        {
            if (!monster.Exists() || monster.IsDead() || !IsHuntingFriend(monster) || !IsWithin(monster, camera.FarthestFreed))
                continue;
            Add(monster.EntityTransform);
            Add(monster.GetTargetEntity()!.EntityTransform);
        }

        void Add(Transform fighter)
        {
            if (!camera.Foes.Contains(fighter) && !camera.Others.Contains(fighter))
                camera.Others.Add(fighter);
        }
    }

    // An archer's are far away: the view only has to turn if it shows none of them.
    private BaseMonsterCharacterEntity? FindHunterToSee()
    {
        BaseMonsterCharacterEntity? nearest = null;
        foreach (var monster in EnemyEntityDetector.monsters) // from near to far
        {
            if (!monster.Exists() || monster.IsDead() || !IsHunting(monster))
                continue;
            if (IsInPicture(monster))
                return monster;
            nearest ??= monster;
        }
        return nearest;
    }
}
