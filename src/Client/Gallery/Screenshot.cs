namespace Morvex;

static class Screenshot
{
    /// <summary>Saves a picture of the screen as a PNG file. Creates its folder if necessary.</summary>
    public static void Save(IRenderer renderer, string file)
    {
        byte[] picture = renderer.Capture().Encode();
        try
        {
            file = Path.GetFullPath(file);
            Directory.CreateDirectory(Path.GetDirectoryName(file) ?? file);
            File.WriteAllBytes(file, picture);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new UnfitException($"The picture could not be saved. {failure.Message}");
        }
    }
}
