/*
 * Writes text drawings in the binary layout that Map.Open and NavMap.Open read, so that tests can
 * lay out small maps by hand. Load closes whatever is open and builds both grids from one drawing,
 * whose lines must be equally long.
 */
using System.IO;

namespace Game.Tests.Foundation;

/// <summary>Grids from small drawings: # is blocked, ~ only for paths; the first line is the top row.</summary>
internal static class TextMap
{
    public static byte[] Bytes(int cell, bool hasArea, params string[] lines)
    {
        int columns = lines[0].Length;
        var words = new uint[1 + columns * lines.Length / 31];
        for (int i = 0; i < columns * lines.Length; i++)
        {
            // Cells count from the bottom row, 31 to a word: with 8 columns and 6 lines, cell 9 is
            // the second character of the fifth line.
            if (lines[lines.Length - 1 - i / columns][i % columns] == '#')
                words[i / 31] |= 1u << (i % 31);
        }
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        foreach (int value in new[] { 0, 0, columns * cell, lines.Length * cell, cell })
            writer.Write(value);
        foreach (uint word in words)
            writer.Write(word);
        if (hasArea)
        {
            foreach (int value in new[] { 0, 0, columns * 3, lines.Length * 3 })
                writer.Write(value);
        }
        return stream.ToArray();
    }

    public static string[] Open(int columns, int rows) => Enumerable.Repeat(new string('.', columns), rows).ToArray();

    public static void Load(int cell, params string[] lines)
    {
        Clear();
        // A tilde becomes open ground here and a blocked cell in the path grid below.
        Assert.True(Map.Open("test", Bytes(cell, true, Array.ConvertAll(lines, static line => line.Replace('~', '.')))));
        Assert.True(NavMap.Open("test_Nav", Bytes(cell, false, Array.ConvertAll(lines, static line => line.Replace('~', '#')))));
    }

    public static void Clear()
    {
        Map.Destroy();
        NavMap.Destroy();
    }
}
