using Brevant;

namespace Torvane;

/// <summary>Branches lie on the way to the first foe: nobody takes a sword or a bow along to gather wood only.</summary>
public class CollectWoodTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<IntroductTutorialState>(tutorialPanel, tutorialType, "Branch")
{
    private const string FirstFight = "StrayForRhea";
    private const string OnlyWood = "LESSON_WOOD_ONLY";
    private const double BetweenLooks = 0.2;

    private const float AtFire = 4;

    private bool isLedBack;
    private double nextLook;
    private bool isBack;
    private bool isThanking;
    private bool hasThanked;
    private Transform? fire;

    protected override bool IsOutgrown => Outfit.IsArmed;

    /// <summary>Newcomers walk off at once, so they hear it in passing.</summary>
    protected override bool IsTime => TutorialManager.Instance.IsNewcomerPassing || base.IsTime;

    /// <summary>Thanks come as he hands them over: a moment later he may be on his way.</summary>
    protected override bool IsHeard => isThanking && Unasked.MayTell || TutorialManager.Instance.IsNewcomerPassing || base.IsHeard;

    /// <summary>Nobody is told of a wolf that he has met already.</summary>
    public override Task OnPlayDialogue(Enum words, Action? then) =>
        words is IntroductTutorialState.AddQuestcollectWood && Quests.GetCharacterQuest(FirstFight) is not null
            ? OnPlayDialogue([OnlyWood], then)
            : base.OnPlayDialogue(words, then);

    // Whoever has no other weapon hears what the branches are good for, and the next lesson needn't say it again.
    internal override string? TakeThanks(string speaker)
    {
        Enum thanks = Outfit.IsArmed ? End : CreateSpearTutorial.Purpose;
        if (hasThanked || !HasBegun || !isThanking && !Quests.CheckIsAllTaskDone(Quest) || FindWordsOf(speaker, thanks) is not { } words)
            return null;
        hasThanked = true;
        if (!Outfit.IsArmed)
            Quests.Told.Add((GameInstance.PlayingCharacter?.CharacterName, thanks));
        return GoOnInTalk(words);
    }

    protected override void Accept()
    {
        base.Accept();
        Quests.RequestAcceptQuest(FirstFight);
    }

    protected override void AddStates()
    {
        base.AddStates();
        isLedBack = hasThanked = false;
        state.AddProcess(IntroductTutorialState.CollectWood, LeadBackOnceDone);
    }

    // The quest already says that they are wanted at the fire, so its distance must not be that of another branch.
    private void LeadBackOnceDone()
    {
        if (isLedBack || Time.Now < nextLook || !navigatorPopup.Exists())
            return;
        nextLook = Time.Now + BetweenLooks;
        if (Quests.CheckIsAllTaskDone(Quest))
            LeadBack();
    }

    private void LeadBack()
    {
        isLedBack = true;
        CloseUI();
        AddNavigatorByobjectName(Materials.Campfire).Forget(EndLessons);
    }

    /// <summary>The quest says where they are wanted until the player is there; the next lesson goes on at once.</summary>
    protected override async Task BringBack()
    {
        if (Quests.CheckIsQuestCompelete(Quest))
            return;
        if (!isLedBack)
            LeadBack();
        await Wait.Until(IsAtFire, UntilLeft);
        isBack = true;
        TutorialManager.Instance.AwaitAnswer();
    }

    // There somebody sees that he has brought them.
    private bool IsAtFire()
    {
        if (!TutorialManager.Instance.IsAtTeacher || GameInstance.PlayingCharacterEntity is not { } player)
            return false;
        fire ??= Scenes.FindAll<NavigatorTracking>().FirstOrDefault(sign => sign.gameObjectName == Materials.Campfire)?.Transform;
        return fire is null || Vector3.Distance(fire.Position, player.EntityTransform.Position) < AtFire;
    }

    protected override void EndEnter()
    {
        if (isBack && Quest is { } quest)
            tutorialPanel.AddQueueComplete(quest);
        // Else the next lesson says what they are good for.
        if (isBack && Outfit.IsArmed)
            Thank().Forget(EndLessons);
        else
            GoOn();
    }

    private async Task Thank()
    {
        isThanking = true;
        await Wait.Until(() => hasThanked || Unasked.MayTell || !IsAtFire(), UntilLeft);
        if (!hasThanked && IsAtFire())
            Say(IntroductTutorialState.End, GoOn);
        else
            GoOn();
    }

    private void GoOn()
    {
        base.EndEnter();
        if (isBack && IsAtFire() && fire is not null)
            TutorialManager.Instance.ExpectAt(fire.Position);
    }
}

public enum IntroductTutorialState
{
    CheckCondition = 0,
    StartMessage = 1,
    AddQuestcollectWood = 2,
    ShowNavigatorWood = 3,
    CollectWood = 4,
    End = 5,
}
