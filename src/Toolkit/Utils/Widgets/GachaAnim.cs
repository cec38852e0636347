namespace Toolkit;

/// <summary>Leads from the drawing to what was drawn.</summary>
public class GachaAnim : Component
{
    public GameObject receivedPage = null!;
    public GameObject gachaAnimPage = null!;

    public void ShowPage()
    {
        receivedPage.SetActive(true);
        gachaAnimPage.SetActive(false);
    }
}
