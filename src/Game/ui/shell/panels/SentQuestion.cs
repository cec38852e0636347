/*
 * Shows one question the player has sent, with a bar for the time left. SentQuestions copies it
 * from a template, calls Begin, and destroys it when an answer arrives; otherwise it destroys
 * itself, either silently once the asked one is in the party or with a note when the time is up.
 */
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Somebody whom the player has asked. If no answer comes, the player is told so.</summary>
public sealed class SentQuestion : Component
{
    // The last answer may still be on its way.
    private const double AnswerTime = 0.5;

    [Authored] private Image sign = null!;
    [Authored] private Label text = null!;
    [Authored] private Image left = null!;

    private QuestionKind kind;
    private string name = "";
    private double duration;
    private double end;

    public bool IsFor(QuestionKind other, string otherName) => kind == other && name == otherName;

    public void Begin(QuestionKind asked, string askedName, Sprite picture, float seconds)
    {
        (kind, name, duration, end) = (asked, askedName, seconds, Time.UnscaledNow + seconds);
        sign.Sprite = picture;
        // Tell reads the name, so the fields have to be set before this.
        text.Text = Tell(asked switch
        {
            QuestionKind.Trade => "TEXT_ASKED_TO_TRADE",
            QuestionKind.Duel => "TEXT_ASKED_TO_DUEL",
            QuestionKind.Party => "TEXT_ASKED_INTO_PARTY",
            _ => "TEXT_ASKED_INTO_GUILD",
        });
    }

    protected override void OnFrame()
    {
        // With 5 of 20 seconds left this gives 0.25. It drops below zero during the extra half
        // second.
        left.Fill = (float)((end - Time.UnscaledNow) / duration);
        // Looked at before the time, so that somebody who joins at the last moment isn't reported
        // as silent.
        if (HasCome())
        {
            GameObject.Destroy();
        }
        else if (Time.UnscaledNow >= end + AnswerTime)
        {
            ClientGenericActions.Note(Tell("TEXT_NO_ANSWER"));
            GameObject.Destroy();
        }
    }

    private string Tell(string key) => TextFormat.Format(LocalizeManager.Instance.GetText(key), Markup.Neutralize(name));

    // Two who ask each other into their parties agree without an answer.
    private bool HasCome()
    {
        // Only joining a party can be seen from here; other kinds end through SentQuestions or by
        // time.
        if (kind != QuestionKind.Party || GameInstance.JoinedParty is not { } party)
            return false;
        foreach (var (_, member) in party.members)
        {
            if (member.characterName == name)
                return true;
        }
        return false;
    }
}
