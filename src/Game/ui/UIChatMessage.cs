/*
 * Carries one chat message, which others set through Data.
 */
namespace Torvane;

public partial class UIChatMessage : Component
{
    public ChatMessage Data { get; set; }
}
