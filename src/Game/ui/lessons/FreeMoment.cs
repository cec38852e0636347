using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// When the player has time to listen: for a moment he has stood still on firm ground and pressed nothing, nobody waits for his
/// answer, no fight is near or has just ended, and nobody of his party lies dead and waits for him.
/// </summary>
public sealed class FreeMoment
{
    private const double Rest = 1.5;
    private const double RestAfterFight = 8;

    // Whoever walks past also stops for a moment, to look round.
    private const double LongestLook = 4;

    // Whoever has just died has something to see to.
    private const double RestAfterDeath = 20;

    // The next foe often comes at once.
    private const double RestBetweenFoes = 3;

    // Out in the land whoever stops for a moment is looking round, or reading the map.
    private const double RestOutside = 8;

    // Whoever has been asked for something is about to do it.
    private const double RestAfterTalk = 6;

    // Whoever stands before somebody is about to speak to him. Whoever has turned to another player may want to trade; he also
    // follows him from then on, and may do so all evening.
    private const double RestBesideOthers = 6;

    private const double Idle = 15;

    private const float Step = 0.3f;

    private Vector3 place;
    private double since;
    private double lastFight = double.MinValue;
    private double lastTrouble = double.MinValue;
    private double lastTalk = double.MinValue;
    private double lastDeath = double.MinValue;
    private bool wasHeld;

    public bool HasCome =>
        HasRested(GameInstance.PlayingCharacterEntity is { IsInSafeArea: false } ? RestOutside : IsWithSomebody ? RestBesideOthers : Rest)
        && Time.Now - lastTrouble >= RestAfterFight;

    /// <summary>He isn't just passing.</summary>
    public bool HasStayed => HasRested(LongestLook);

    /// <summary>Whoever has brought somebody something expects a word at once, even if he comes right from a fight.</summary>
    public bool HasComeForAnswer => HasRested(Rest) && !IsInFight;

    /// <summary>He stands about for longer than one does between two errands.</summary>
    public bool IsIdle => HasCome && HasSettled;

    public bool HasSettled => HasRested(Idle);

    /// <summary>He may be about to say something to somebody.</summary>
    public static bool IsWithSomebody => HasTurnedToSomebody || IsBeforeSomebody;

    /// <summary>The player or his party fights here, or has just done so.</summary>
    public bool IsInFight => Time.Now - lastFight < RestBetweenFoes;

    /// <summary>The player looks for a place for a building, or for what a skill does.</summary>
    private static bool IsClickTaken => PlacingHint.IsPlacing || UICharacterHotkeys.UsingHotkey is not null;

    private static bool HasTurnedToSomebody =>
        BasePlayerCharacterController.Singleton is { } controller && controller.Exists() && controller.TargetGameEntity is BasePlayerCharacterEntity;

    private static bool IsBeforeSomebody =>
        PlayerCharacterController.Current is { } controller && controller.FindNearestNpc() is not null;

    // He is about to hand it in, and the key for that would only hurry a lesson's words.
    private static bool HasBroughtSomething => PlayerCharacterController.Current?.FindNearestNpc() is { HasThanks: true };

    private bool HasRested(double rest) =>
        Time.Now - since >= rest
        && !HasBroughtSomething
        && Time.Now - lastTalk >= RestAfterTalk
        && Time.Now - lastDeath >= RestAfterDeath;

    /// <summary>Each frame.</summary>
    public void Watch()
    {
        var isPressing = IsPressing();
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || isPressing || IsBusy(player))
            since = Time.Now;
        else if (Vector3.Distance(player.EntityTransform.Position, place) > Step)
            (place, since) = (player.EntityTransform.Position, Time.Now);
        if (GameInstance.PlayingCharacterEntity is { CurrentHp: <= 0 })
            lastDeath = Time.Now;
        // Whoever has looked at a foe for so long doesn't mean to fight it.
        if (PlayerCharacterController.Current is { } controller && (Time.Now - since >= Idle ? controller.IsFoeAfterUs() : controller.IsFightNear()))
            lastFight = lastTrouble = Time.Now;
        else if (IsFriendDead())
            lastTrouble = Time.Now;
        if (NpcDialogPopup.Instance is not null || Focus.IsTyping) // whoever has written waits for an answer
            lastTalk = Time.Now;
    }

    /// <summary>Somebody fights the player for sport, or has asked him something.</summary>
    public static bool IsWanted(BasePlayerCharacterEntity player) => player.Dueling.IsDueling || IsAsked;

    public static bool IsAsked => RequestsDialogPanel.Instance is { IsAsking: true };

    // What leads to something has yet to get there. Who answers a lesson only listens.
    private bool IsPressing()
    {
        var isHeld = TutorialManager.Instance.Panel is { IsHeld: true };
        var isAnswering = isHeld || wasHeld;
        wasHeld = isHeld;
        return !isAnswering && (Mouse.IsTouched || Keyboard.IsTouched || Gamepads.First.IsTouched);
    }

    private static bool IsBusy(BasePlayerCharacterEntity player) =>
        player.IsDead()
        || player.IsPlayingActionAnimation()
        || player.PassengingVehicleEntity is not null
        || player.MovementState.Has(MovementState.IsUnderWater)
        || IsWanted(player)
        || IsClickTaken
        || PlayerCharacterController.Current is { } controller
            // In a safe area the automatic modes rest.
            && ((controller.AutoCombat || controller.AutoHarvest) && !player.IsInSafeArea || controller.IsOnTheWay && !HasTurnedToSomebody);

    private static bool IsFriendDead()
    {
        if (GameInstance.JoinedParty is not { } party)
            return false;
        foreach (var member in party.members.Values)
        {
            // Nobody waits for those who have left, and of some nothing is known yet.
            if (member is { maxHp: > 0, currentHp: <= 0 } && GameInstance.ClientOnlineCharacterHandlers?.IsCharacterOnline(member.id) == true)
                return true;
        }
        return false;
    }
}
