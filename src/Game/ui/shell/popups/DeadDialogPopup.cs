using Engine.Net;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The ways back to life.</summary>
public partial class DeadDialogPopup : BaseDialog
{
    private const double BetweenLooks = 0.2;

    // Whoever is further away has a fight of his own, or a long way back.
    private const float ShortRun = 40;

    public Button? respawnButton;
    public Button? resurrectionButton;

    /// <summary>Who did it and how; of other players everybody hears.</summary>
    public Label? killer;

    /// <summary>What the death has cost, and what would bring it back.</summary>
    public Label? loss;

    /// <summary>Where the way back leads, and in what state. Events have places of their own.</summary>
    public GameObject? where;

    /// <summary>In what state one rises on the spot.</summary>
    public GameObject? state;

    /// <summary>Who nearby could call the player back.</summary>
    public Label? help;

    /// <summary>How far he is with it.</summary>
    public CallGauge? callGauge;

    private int shownLoss;
    private (int Beast, int Means, int Blow) shownEnd;
    private double nextLook;
    private (BasePlayerCharacterEntity? Helper, bool IsCalling, int Seconds) shownHelp;
    private bool isReturning;

    public void Initialized()
    {
        respawnButton?.onClick.Set(OnClickRespawn);
        if (respawnButton?.Transform.Parent is RectTransform ways) // the button itself finds its place only at the end of the frame
            PanelAccess.CloseAllOver(ways.WorldRect);
        where?.SetActive(BaseGameNetworkManager.CurrentMapInfo is not ITimedMap);
        if (where?.Get<LocalizedTextUI>() is { } place)
        {
            place.key = IsHomeFar ? "TEXT_WHERE_YOU_WAKE_FAR" : "TEXT_WHERE_YOU_WAKE";
            place.SetLocalizedText();
        }
        state?.SetActive(HasResurrectionItem());
        resurrectionButton?.Allow(HasResurrectionItem() ? "" : LocalizeManager.Instance.GetText("TEXT_NO_EMBER"), Reason.Lack);
        if (HasResurrectionItem())
            resurrectionButton?.onClick.Set(OnUseResurrection);
    }

    // Friends who play together stay on one map.
    private static bool IsHomeFar =>
        GameInstance.PlayingCharacter?.RespawnMapName != BaseGameNetworkManager.CurrentMapInfo?.Id
        && (LanRpgNetworkManager.IsForOne || BaseGameNetworkManager.Singleton is not LanRpgNetworkManager);

    public bool HasResurrectionItem() => FindResurrectionItem() >= 0;

    /// <summary>A refusal leaves the dead with their buttons.</summary>
    public void OnClickRespawn()
    {
        // Who presses twice is alive when the second request comes, and would be told that he can't return.
        if (isReturning || GameInstance.ClientCharacterHandlers is not { } handlers)
            return;
        isReturning = true;
        handlers.RequestRespawn(new(), (context, code, response) =>
        {
            isReturning = false;
            ClientCharacterActions.ResponseRespawn(context, code, response);
            if (code == ResponseCode.Success && this.Exists())
                Close();
        });
    }

    public void OnUseResurrection()
    {
        if (FindResurrectionItem() is >= 0 and var index)
            GameInstance.PlayingCharacterEntity!.CallServerUseItem(index);
    }

    // Guests hear of it a moment after they have fallen.
    protected override void OnFrame()
    {
        base.OnFrame();
        if (Time.UnscaledNow >= nextLook)
            LookForHelp();
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || !player.IsDead())
            return;
        var end = (
            player.GetPrivateInt32(BasePlayerCharacterEntity.KilledBy), player.GetPrivateInt32(BasePlayerCharacterEntity.KilledWith),
            player.GetPrivateInt32(BasePlayerCharacterEntity.LastBlow));
        if (end != shownEnd)
        {
            shownEnd = end;
            Tell(killer, DescribeEnd());
        }
        var lost = player.GetPrivateInt32(CommonGameplayRule.ExpBeforeDeath) - player.Exp;
        if (lost == shownLoss)
            return;
        shownLoss = lost;
        Tell(loss, lost > 0 ? DescribeLoss(lost) : "");
    }

    private string DescribeLoss(int lost)
    {
        var words = LocalizeManager.Instance;
        var text = TextFormat.Format(words.GetText("TEXT_LOST_EXP"), TextFormat.Number(lost, "N0"));
        return HasResurrectionItem() ? $"{text}\n{words.GetText("TEXT_EMBER_GIVES_BACK")}" : text;
    }

    private string DescribeEnd()
    {
        var foe = GameInstance.MonsterCharacters.TryGetValue(shownEnd.Beast, out var known)
            ? TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_KILLED_BY"), known.Title)
            : "";
        if (shownEnd.Blow < 1)
            return foe;
        var means = GameInstance.Skills.TryGetValue(shownEnd.Means, out var skill) ? $"{skill.Title} "
            : GameInstance.StatusEffects.TryGetValue(shownEnd.Means, out var effect) ? $"{effect.Title} "
            : "";
        var blow = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_LAST_BLOW"), $"{means}-{TextFormat.Number(shownEnd.Blow, "N0")}");
        return foe.Length > 0 ? $"{foe}\n{blow}" : blow;
    }

    private static void Tell(Label? label, string text)
    {
        label?.Text = text;
        label?.GameObject.SetActive(text.Length > 0);
    }

    private void LookForHelp()
    {
        nextLook = Time.UnscaledNow + BetweenLooks;
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        var (helper, isCalling) = ((BasePlayerCharacterEntity?)null, false);
        foreach (var identity in player.CurrentGameManager.Assets.SpawnedObjects)
        {
            if (isCalling || identity.Get<BasePlayerCharacterEntity>() is not { } other || other == player || other.IsDead()
                || Vector3.Distance(other.EntityTransform.Position, player.EntityTransform.Position) > ShortRun)
                continue;
            isCalling = SimpleResurrectionSkill.FindCalled(other) == player;
            if (isCalling || helper is null && other.CachedData.Skills.Any(skill => skill.Value > 0 && skill.Key is SimpleResurrectionSkill))
                helper = other;
        }
        var seconds = isCalling ? CallGauge.FindTimeLeft(helper!) : 0;
        if (shownHelp == (helper, isCalling, seconds))
            return;
        shownHelp = (helper, isCalling, seconds);
        callGauge?.Show(isCalling ? helper : null);
        // Whoever returns throws the help away.
        respawnButton?.IsPlain = helper is not null;
        var text = LocalizeManager.Instance.GetText(isCalling ? "TEXT_CALLS_YOU_BACK" : "TEXT_CAN_CALL_BACK");
        Tell(help, helper is null ? "" : TextFormat.Format(text, Markup.Neutralize(helper.CharacterName), seconds));
    }

    private static int FindResurrectionItem()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return -1;
        for (var i = 0; i < player.NonEquipItems.Count; i++)
        {
            if (player.NonEquipItems[i].GetItem() is ResurrectionItem)
                return i;
        }
        return -1;
    }
}
