using Torvane;

namespace Brevant;

/// <summary>Why a room can't be built yet. Who is too young is told how old is enough.</summary>
internal static class HomeRefusal
{
    public static string Tell(UITextKeys refusal, BaseSkill? room, int level)
    {
        var text = LanguageManager.GetText(refusal.ToString());
        return refusal != UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL || room is null
            ? text
            : $"{text}. {TextFormat.Format(LanguageManager.GetText(nameof(UIFormatKeys.UI_FORMAT_REQUIRE_LEVEL)), room.GetRequireCharacterLevel(level))}";
    }
}
