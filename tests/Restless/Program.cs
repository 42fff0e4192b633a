using System.Text.Json;
using Restless;

if (args is ["play", var seat]) return Game.Play(JsonSerializer.Deserialize<Seat>(seat)!);
if (Evening.Parse(args) is { } evening) return await evening.Run();

Console.Error.WriteLine("""
    Lets players press whatever they could press, and ends with 1 if a game no longer makes sense.
      --minutes N  how long (10)
      --games N    how many games at once (6); with 5, friends also meet without accounts
      --seed N     decides about what is left to chance (1)
      --sure       asks only the questions that never raise a false alarm
    """);
return 2;
