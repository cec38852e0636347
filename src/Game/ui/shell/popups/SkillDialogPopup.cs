using Torvane;

namespace Brevant;

/// <summary>A skill in full. The list that opens it fills it.</summary>
public partial class SkillDialogPopup : BaseDialog
{
    public UICharacterSkill uiCharacterSkill = null!;

    public static SkillDialogPopup? Instance { get => field.Exists() ? field : null; private set; }

    public UICharacterSkill UICharacterSkill => uiCharacterSkill;

    protected override void OnCreated() => Instance = this;
}
