/*
 * Runs onAbleToDoAction if the character lives, and otherwise onNotAbleToDoAction followed by a
 * message.
 */
namespace Torvane;

/// <summary>Between a button and what the dead can't do.</summary>
public partial class DoActionWhileAliveOnly : Component
{
    public AuthoredEvent onAbleToDoAction = new();
    public AuthoredEvent onNotAbleToDoAction = new();
    public string notAbleToDoActionMessage = "Your character is dead, you have to respawn your character before doing it.";
    public List<LanguageData> languageSpecificNotAbleToDoActionMessages = [];

    public void DoAction()
    {
        // The pattern fails for null too, so having no character is treated like having 0 health.
        if (GameInstance.PlayingCharacter is { CurrentHp: > 0 })
        {
            onAbleToDoAction.Invoke();
            return;
        }
        onNotAbleToDoAction.Invoke();
        // The list holds the translations, and the plain message is handed along with it as the
        // default.
        UISceneGlobal.Singleton?.ShowMessageDialog(
            LanguageManager.GetText(nameof(UITextKeys.UI_LABEL_ERROR)),
            Language.GetText(languageSpecificNotAbleToDoActionMessages, notAbleToDoActionMessage));
    }
}
