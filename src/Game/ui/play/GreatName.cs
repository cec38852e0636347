/*
 * Fills one plate from three static events, to which it listens from its creation until it is
 * destroyed. A rise or a fall goes through Tell, which writes the texts, hides the gift and starts
 * the plate. The notice of a reward only adds the gift, and only if it matches the trophy that
 * Tell has kept, so a fall must be told before its reward comes.
 */
using Engine.Sounds;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Whoever rises from his throne, or falls before it, is named large, with what he says. What he leaves is handed over below it.</summary>
public sealed class GreatName : Component
{
    private const float Greets = 3.5f; // his guards are coming
    private const float Says = 7;

    [Authored] private Headline plate = null!;
    [Authored] private Label foe = null!;
    [Authored] private Label words = null!;
    [Authored] private GameObject gift = null!;
    [Authored] private Image icon = null!;
    [Authored] private Label thing = null!;
    [Authored] private SoundSource sound = null!;

    private BaseItem? trophy;

    protected override void OnCreated()
    {
        GreatFoe.Rises += TellOfRise;
        GreatFoe.Falls += TellOfFall;
        ClientGenericActions.onNotifyRewardItem += ShowTrophy;
    }

    protected override void OnDestroyed()
    {
        GreatFoe.Rises -= TellOfRise;
        GreatFoe.Falls -= TellOfFall;
        ClientGenericActions.onNotifyRewardItem -= ShowTrophy;
    }

    private void TellOfRise(GreatFoe who) => Tell(who, who.greeting, null, Greets);

    private void TellOfFall(GreatFoe who)
    {
        Tell(who, who.lastWords, who.trophy, Says);
        sound.Play();
    }

    /// <summary>
    /// Begin counts from zero again, so a fall told during a greeting still gets its full 7
    /// seconds.
    /// </summary>
    private void Tell(GreatFoe who, string said, BaseItem? left, float lasts)
    {
        trophy = left;
        foe.Text = who.Entity.EntityTitle;
        words.Text = LocalizeManager.Instance.GetText(said);
        gift.SetActive(false);
        plate.Begin(lasts);
    }

    private void ShowTrophy(RewardGivenType type, int item, int amount)
    {
        // After a rise the trophy is null, which equals no number, so this returns before the
        // trophy is used below.
        if (trophy?.DataId != item || type != RewardGivenType.KillMonster)
            return;
        icon.Sprite = trophy.Icon;
        thing.Text = trophy.Title;
        gift.SetActive(true);
    }
}
