/*
 * Turns a text into a square black and white texture by way of QRCoder's matrix of modules.
 */
using Engine.Pictures;
using QRCoder;

namespace Toolkit;

public static class QRCodeHelper
{
    /// <summary>A pixel for each square, with the white border that readers need.</summary>
    public static Texture GenerateQRTexture2D(string text)
    {
        using var code = QRCodeGenerator.GenerateQrCode(text, QRCodeGenerator.ECCLevel.M);
        var rows = code.ModuleMatrix;
        var texture = new Texture(rows.Count, rows.Count) { IsSmooth = false };
        // One index walks the whole square: with 29 rows, 30 is row 1, column 1.
        for (var i = 0; i < rows.Count * rows.Count; i++)
        {
            var colour = rows[i / rows.Count][i % rows.Count] ? Colour.Black : Colour.White;
            BitConverter.TryWriteBytes(texture.Pixels.AsSpan(i * 4), colour.ToBytes());
        }
        return texture;
    }
}
