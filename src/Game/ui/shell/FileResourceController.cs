namespace Brevant;

/// <summary>Marks objects whose files come from elsewhere.</summary>
public partial class FileResourceController : Component;
