/*
 * Checks the + and * operators of CharacterStats on every public field, found by reflection, so a
 * newly added field is tested without editing anything here. All fills the fields with one value
 * and AssertAll compares them, with a separate expectation for int fields.
 */
using System.Reflection;

namespace Rules;

public class StatArithmeticTests
{
    private static readonly FieldInfo[] fields = typeof(CharacterStats).GetFields(BindingFlags.Public | BindingFlags.Instance);

    /// <summary>
    /// Sums and products stay below 10, clear of the speed limit tested further down.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 5, 6)]
    [InlineData(-7, 0.5f, -6.5f, -3.5f)]
    [InlineData(4, 0, 4, 0)]
    public void EveryFieldIsAddedAndMultiplied(float a, float b, float sum, float product)
    {
        AssertAll(sum, (int)a + (int)b, All(a) + All(b));
        AssertAll(product, (int)(a * b), All(a) * b); // whole numbers lose their fraction
        AssertAll(product, (int)a * (int)b, All(a) * All(b));
    }

    [Theory]
    [InlineData(6, 6, 10)]
    [InlineData(4, 6, 10)]
    [InlineData(4, 5.5f, 9.5f)]
    [InlineData(-4, 1, -3)]
    public void SpeedsEndAtTen(float a, float b, float sum)
    {
        var total = new CharacterStats { atkSpeed = a, moveSpeed = a } + new CharacterStats { atkSpeed = b, moveSpeed = b };
        Assert.Equal((sum, sum), (total.atkSpeed, total.moveSpeed));
        // The limit isn't applied before multiplying: 12 halved is 6, not 5.
        Assert.Equal(6, (new CharacterStats { moveSpeed = 12 } * 0.5f).moveSpeed);
    }

    private static CharacterStats All(float value)
    {
        // The struct must be boxed once and kept as object; SetValue on a struct variable would
        // fill a temporary box and lose the value.
        object stats = new CharacterStats();
        foreach (var field in fields)
            field.SetValue(stats, Convert.ChangeType(field.FieldType == typeof(int) ? (int)value : value, field.FieldType));
        return (CharacterStats)stats;
    }

    private static void AssertAll(float expected, int expectedWhole, CharacterStats stats)
    {
        foreach (var field in fields)
        {
            if (field.GetValue(stats) is int whole)
                Assert.Equal((field.Name, expectedWhole), (field.Name, whole));
            else
                Assert.Equal((field.Name, expected), (field.Name, (float)field.GetValue(stats)!));
        }
    }
}
