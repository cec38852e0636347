namespace Torvane;

/// <summary>Writes its text again whenever the language has changed.</summary>
public abstract class LanguageFollower : Component
{
    private string? currentLanguageKey;

    protected abstract void Write();

    protected override void OnFrame()
    {
        if (currentLanguageKey == LanguageManager.CurrentLanguageKey)
            return;
        currentLanguageKey = LanguageManager.CurrentLanguageKey;
        Write();
    }
}
