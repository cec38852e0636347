namespace Torvane;

/// <summary>The members in the panel of their group, which fills them.</summary>
public sealed partial class SocialRows : SelectionList<SocialCharacterData, UISocialCharacter, UISocialCharacterSelectionManager>
{
    [RunTime] public Action<UISocialCharacter, SocialCharacterData>? fill;

    public void Show(IReadOnlyCollection<SocialCharacterData> members) => ShowRows(members);

    protected override object? IdOf(SocialCharacterData record) => record.id;

    protected override void Fill(UISocialCharacter row, SocialCharacterData record, int index) => fill!(row, record);
}
