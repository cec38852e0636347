namespace UtilsComponents;

/// <summary>Of several objects the one with the number is there.</summary>
public partial class ActivateObjectByNumber : Component
{
    public Data[] list = [];

    public void Activate(int number)
    {
        foreach (var entry in list)
            entry.obj?.SetActive(entry.number == number);
    }

    public partial struct Data
    {
        public int number;
        public GameObject? obj;
    }
}
