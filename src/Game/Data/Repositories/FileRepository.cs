using System.Text;
using Quadrille.Engine;

namespace Quadrille.Game.Data.Repositories;

/// <summary>Whole files by path.</summary>
public interface IFileRepository
{
    bool Exists(string path);

    void Delete(string path);

    string ReadText(string path);

    byte[] ReadBytes(string path);

    /// <returns>The path, or an empty text when the file could not be written.</returns>
    string WriteText(string path, string content);

    /// <returns>The path, or an empty text when the file could not be written.</returns>
    string WriteBytes(string path, byte[] content);
}

/// <summary>Files below the data folder. Some paths are made from names that a server sent, so none leads out of it.</summary>
public sealed class FileRepository : IFileRepository
{
    private static Files Files => World.Current.Files;

    public bool Exists(string path) => Files.Exists(path);

    public void Delete(string path) => Files.Delete(path);

    public string ReadText(string path) => Files.ReadText(path) ?? throw NotThere(path);

    public byte[] ReadBytes(string path) => Files.ReadBytes(path) ?? throw NotThere(path);

    public string WriteText(string path, string content) => WriteBytes(path, Encoding.UTF8.GetBytes(content));

    public string WriteBytes(string path, byte[] content)
    {
        try
        {
            Files.WriteWhole(path, content);
            return path;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ArgumentException)
        {
            World.Current.Log.Error($"\"{path}\" can't be written: {fault.Message}");
            return "";
        }
    }

    private static FileNotFoundException NotThere(string path) => new($"There is no file \"{path}\" that can be read.", path);
}
