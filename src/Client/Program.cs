Console.Error.WriteLine("The client is not built yet.");
